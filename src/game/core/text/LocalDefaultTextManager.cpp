/*
 * Looks up built-in texts by key and language, without needing a loaded table. The rows of a
 * constant array are copied into one shared store when a function here is first called; from then
 * on, lookups and additions work on that store alone. The store holds the entries in the order of
 * their arrival, and a hash index that points into them, so nothing may move or remove an entry. A
 * lookup falls back from the language to English and then to the key, so even an unknown key
 * yields something to show. LocalModel::TextIn comes here when the tables have no fitting text.
 */
#include "game/core/text/LocalDefaultTextManager.h"

#include <deque>
#include <unordered_map>

#include "config/TextLanguages.h"
#include "engine/base/Lists.h"

namespace App::Runtime {
namespace {

// One row of the table: a key and its text in each language. Different keys need a row each even
// if they mean the same: "Exit Game" and its Chinese counterpart hold identical texts. The key is
// also what appears on the screen if no entry is found for it, so a readable one is useful.
struct BuiltIn {
  // Has to match the caller's string exactly, including case, blanks, punctuation and
  // placeholders: "Server{0}" is found, "Server {0}" is not. If a key stood in two rows, both
  // would fill the same entry, and the texts of the later row would win.
  const char* key;
  // The position is the language: the index is cast to LanguageType when the store is filled, so
  // this order has to be that of the enum. FR, for example, is texts[8]. A row with too few texts
  // leaves null pointers at its end, and a std::string must not be built from null; the assertion
  // after the table turns that into a build error. It looks at the last text only, so it can't
  // notice two languages in the wrong order.
  const char* texts[std::size(Cfg::textLanguages)];  // Chs, Eng, JP, KOR, SPA, FTC, ITA, GER, FR, RU, POR
};

// clang-format off
constexpr BuiltIn builtIn[] = {
    {"Loading", {"加载中...", "Loading...", "読み込み中...", "로딩 중...", "Cargando...", "載入中...", "Caricamento...", "Laden...", "Chargement...", "Загрузка...", "Carregando..."}},
    {"Login", {"登录", "Login", "ログイン", "로그인", "Iniciar sesión", "登入", "Accedi", "Anmelden", "Se connecter", "Войти", "Entrar"}},
    {"Start", {"开始", "Start", "スタート", "시작", "Iniciar", "開始", "Inizia", "Start", "Commencer", "Начать", "Começar"}},
    {"Server{0}", {"{0}服", "Server {0}", "サーバー {0}", "서버{0}", "Servidor {0}", "{0}服", "Server {0}", "Server {0}", "Serveur {0}", "Сервер{0}", "Servidor {0}"}},
    {"Server List", {"服务器列表", "Server List", "サーバー一覧", "서버 목록", "Lista de servidores", "伺服器清單", "Elenco dei server", "Serverliste", "Liste des serveurs", "Список серверов", "Lista de servidores"}},
    {"Server Recommend", {"推荐服务器", "Server Recommend", "推薦サーバー", "추천 서버", "Servidores recomendados", "推薦伺服器", "Server consigliati", "Empfohlene Server", "Serveurs recommandés", "Рекомендуемые серверы", "Servidores recomendados"}},
    {"New Server", {"新", "New", "新規サーバー", "신규 서버", "Nuevo servidor", "新", "Nuovo server", "Neuer Server", "Nouveau serveur", "Новый сервер", "Novo servidor"}},
    {"Hot Server", {"爆火", "Hot", "人気サーバー", "인기 서버", "Servidor popular", "火熱", "Server popolare", "Beliebter Server", "Serveur tendance", "Популярный сервер", "Servidor popular"}},
    {"Maintenance", {"维护中", "Maintenance", "メンテナンス中", "점검 중", "En mantenimiento", "維護中", "In manutenzione", "Wartung läuft", "En maintenance", "На обслуживании", "Em manutenção"}},
    {"网络波动较大，请检查网络，请重试。", {"网络波动较大，请检查网络，请重试。", "Network fluctuation, please check your network and try again.", "ネットワークが不安定です。ネットワークを確認して、もう一度お試しください。", "네트워크가 불안정합니다. 네트워크를 확인한 후 다시 시도해 주세요.", "La red es inestable. Comprueba tu conexión e inténtalo de nuevo.", "網路波動較大，請檢查網路，請重試。", "La rete è instabile. Controlla la connessione e riprova.", "Die Netzwerkverbindung schwankt. Bitte prüfe dein Netzwerk und versuche es erneut.", "Le réseau est instable. Vérifie ta connexion et réessaie.", "Сеть нестабильна. Проверь подключение и попробуй ещё раз.", "A rede está instável. Verifique sua conexão e tente novamente."}},
    {"资源加载失败，请确认网络通畅后，重试！", {"资源加载失败，请确认网络通畅后，重试！", "Loading failed, please check your network and try again!", "リソースの読み込みに失敗しました。", "불러오기에 실패했습니다. 네트워크를 확인한 후 다시 시도해 주세요!", "Error de carga. ¡Comprueba tu conexión e inténtalo de nuevo!", "資源載入失敗，請確認網路通暢後，重試！", "Caricamento non riuscito. Controlla la connessione e riprova!", "Laden fehlgeschlagen. Bitte prüfe dein Netzwerk und versuche es erneut!", "Échec du chargement. Vérifie ta connexion et réessaie !", "Ошибка загрузки. Проверь подключение и попробуй ещё раз!", "Falha ao carregar. Verifique sua conexão e tente novamente!"}},
    {"网络连接失败，请检查网络环境是否正常！", {"网络连接失败，请检查网络环境是否正常！", "Network connection failed, please check if the network environment is normal!", "ネットワーク接続に失敗しました。ネットワーク環境を確認してください！", "네트워크 연결에 실패했습니다. 네트워크 환경이 정상인지 확인해 주세요!", "Error de conexión. ¡Comprueba que la red funciona correctamente!", "網路連線失敗，請檢查網路環境是否正常！", "Connessione non riuscita. Controlla che la rete funzioni correttamente!", "Netzwerkverbindung fehlgeschlagen. Bitte prüfe, ob dein Netzwerk in Ordnung ist!", "Échec de la connexion. Vérifie que ton réseau fonctionne !", "Не удалось подключиться к сети. Проверь, работает ли она!", "Falha na conexão. Verifique se a rede está funcionando normalmente!"}},
    {"重试", {"重试", "Retry", "再試行", "재시도", "Reintentar", "重試", "Riprova", "Wiederholen", "Réessayer", "Повторить", "Tentar novamente"}},
    {"服务器维护中", {"服务器维护中", "Server under maintenance", "サーバーメンテナンス中", "서버 유지보수 중", "Servidor en mantenimiento", "服務器維護中", "Server in manutenzione", "Server wird gewartet", "Serveur en maintenance", "Сервер на обслуживании", "Servidor em manutenção"}},
    {"退出游戏", {"退出游戏", "Exit Game", "ゲームを終了", "게임 종료", "Salir del juego", "退出遊戲", "Esci dal gioco", "Spiel beenden", "Quitter le jeu", "Выйти из игры", "Sair do jogo"}},
    {"Exit Game", {"退出游戏", "Exit Game", "ゲームを終了", "게임 종료", "Salir del juego", "退出遊戲", "Esci dal gioco", "Spiel beenden", "Quitter le jeu", "Выйти из игры", "Sair do jogo"}},
    {"会话已过期（令牌无效）", {"会话已过期（令牌无效）", "Session expired (invalid token)", "セッションの有効期限が切れました（トークンが無効です）", "세션이 만료되었습니다 (유효하지 않은 토큰)", "La sesión ha caducado (token no válido)", "登入已失效", "Sessione scaduta (token non valido)", "Sitzung abgelaufen (ungültiges Token)", "Session expirée (jeton non valide)", "Сеанс истёк (недействительный токен)", "Sessão expirada (token inválido)"}},
    {"Invalid data", {"数据无效", "Invalid data", "データが無効です", "데이터가 올바르지 않아요", "Datos no válidos", "資料無效", "Dati non validi", "Ungültige Daten", "Données invalides", "Неверные данные", "Dados inválidos"}},
    {"请阅读并同意用户协议和隐私政策", {"请阅读并同意用户协议和隐私政策", "Please read and agree to the User Agreement and Privacy Policy", "利用規約とプライバシーポリシーをお読みのうえ、同意してください", "이용약관과 개인정보 처리방침을 읽고 동의해 주세요", "Lee y acepta el Acuerdo de usuario y la Política de privacidad", "請閱讀並同意使用者協議和隱私權政策", "Leggi e accetta i Termini d'uso e l'Informativa sulla privacy", "Bitte lies die Nutzungsbedingungen und die Datenschutzerklärung und stimme ihnen zu", "Lis et accepte les Conditions d'utilisation et la Politique de confidentialité", "Прочитай и прими Пользовательское соглашение и Политику конфиденциальности", "Leia e aceite os Termos de Uso e a Política de Privacidade"}},
    {"服务器选择失败", {"服务器选择失败", "Server selection failed", "サーバーの選択に失敗しました", "서버 선택에 실패했습니다", "Error al seleccionar el servidor", "伺服器選擇失敗", "Selezione del server non riuscita", "Serverauswahl fehlgeschlagen", "Échec de la sélection du serveur", "Не удалось выбрать сервер", "Falha ao selecionar o servidor"}},
    {"登录失败", {"登录失败", "Login failed", "ログインに失敗しました", "로그인에 실패했습니다", "Fallo en el inicio de sesión", "登錄失敗", "Login fallito", "Anmeldung fehlgeschlagen", "Échec de connexion", "Ошибка входа", "Falha no login"}},
    {"信息获取失败", {"信息获取失败", "No info", "情報の取得に失敗しました", "정보를 얻지 못했습니다", "Sin información", "資訊獲取失敗", "Nessuna informazione", "Keine Informationen", "Pas d'info", "Нет информации", "Sem informações"}},
    {"Server Select", {"服务器选择", "Server Select", "サーバー選択", "서버 선택", "Seleccionar servidor", "伺服器選擇", "Selezionare server", "Server auswählen", "Choisir un serveur", "Выбрать сервер", "Selecionar servidor"}},
    {"Click blank to return", {"点击空白处返回", "Tap blank to return", "空白をタップして戻る", "돌아가려면 빈 공간을 클릭하세요", "Toca el espacio vacío para regresar", "點擊空白處返回", "Tocca vuoto per tornare", "Tippe auf eine leere Stelle, um zurückzukehren", "Appuyez sur la zone vide pour revenir", "Нажмите пустое место, чтобы вернуться", "Toque em branco para voltar"}},
    {"Settings", {"设置", "Settings", "設定", "설정", "Configuración", "設置", "Impostazioni", "Einstellungen", "Paramètres", "Настройки", "Configurações"}},
    {"Friendly Reminder", {"友情提醒", "Friendly Reminder", "親切なお知らせ", "친절한 알림", "Recordatorio amistoso", "友情提醒", "Promemoria gentile", "Freundlicher Hinweis", "Rappel amical", "Дружеское напоминание", "Lembrete amigável"}},
    {"Visitor Login Warning", {"您正在以访客身份登录。如果卸载或更换设备，您的数据可能会丢失。\n为了更好的安全性和数据恢复，请使用Apple账户登录。\n如果您已经以访客身份登录，请尽快绑定您的账户，以避免数据丢失", "You are logging in as a visitor. Your data may be lost if you uninstall or switch devices.\nFor better security and data recovery, please login with your Apple account.\nIf you are logged in as a visitor, please bind your account as soon as possible to prevent data loss.", "ゲストとしてログインしています。アンインストールや機種変更をすると、データが失われる可能性があります。\n安全性とデータ復旧のため、Appleアカウントでログインしてください。\nゲストとしてログイン中の場合は、データの消失を防ぐため、できるだけ早くアカウントを連携してください。", "게스트로 로그인하고 있습니다. 앱을 삭제하거나 기기를 변경하면 데이터가 사라질 수 있습니다.\n보안과 데이터 복구를 위해 Apple 계정으로 로그인해 주세요.\n이미 게스트로 로그인했다면 데이터 손실을 막기 위해 가능한 한 빨리 계정을 연동해 주세요.", "Estás iniciando sesión como invitado. Tus datos podrían perderse si desinstalas el juego o cambias de dispositivo.\nPara mayor seguridad y para recuperar tus datos, inicia sesión con tu cuenta de Apple.\nSi ya has iniciado sesión como invitado, vincula tu cuenta lo antes posible para evitar la pérdida de datos.", "您正在以訪客身份登入。如果卸載或更換裝置，您的資料可能會遺失。\n為了更好的安全性和資料恢復，請使用Apple帳戶登入。\n如果您已經以訪客身份登入，請盡快綁定您的帳戶，以避免資料遺失", "Stai accedendo come ospite. I tuoi dati potrebbero andare persi se disinstalli il gioco o cambi dispositivo.\nPer una maggiore sicurezza e per recuperare i dati, accedi con il tuo account Apple.\nSe hai già effettuato l'accesso come ospite, collega il tuo account il prima possibile per evitare la perdita dei dati.", "Du meldest dich als Gast an. Deine Daten können verloren gehen, wenn du das Spiel deinstallierst oder das Gerät wechselst.\nFür mehr Sicherheit und zur Wiederherstellung deiner Daten melde dich bitte mit deinem Apple-Konto an.\nWenn du bereits als Gast angemeldet bist, verknüpfe dein Konto bitte so bald wie möglich, um Datenverlust zu vermeiden.", "Tu joues en invité. Tes données peuvent être perdues si tu désinstalles le jeu ou changes d'appareil.\nPour plus de sécurité et pour récupérer tes données, connecte-toi avec ton compte Apple.\nSi tu joues déjà en invité, associe ton compte dès que possible pour éviter toute perte de données.", "Ты входишь как гость. При удалении игры или смене устройства твои данные могут пропасть.\nДля большей безопасности и восстановления данных войди с помощью учётной записи Apple.\nЕсли ты уже играешь гостем, как можно скорее привяжи учётную запись, чтобы не потерять данные.", "Você está entrando como visitante. Seus dados podem ser perdidos se você desinstalar o jogo ou trocar de dispositivo.\nPara maior segurança e recuperação de dados, entre com sua conta da Apple.\nSe você já entrou como visitante, vincule sua conta o quanto antes para evitar a perda de dados."}},
    {"Tap blank to return", {"点击空白处返回", "Tap blank to return", "空白をタップして戻る", "돌아가려면 빈 공간을 클릭하세요", "Toca el espacio vacío para regresar", "點擊空白處返回", "Tocca vuoto per tornare", "Tippe auf eine leere Stelle, um zurückzukehren", "Appuyez sur la zone vide pour revenir", "Нажмите пустое место, чтобы вернуться", "Toque em branco para voltar"}},
    {"We would like to access your device identifier to provide personalized advertising experience.", {"我们希望访问您的设备标识符，以提供个性化的广告体验。", "We would like to access your device identifier to provide personalized advertising experience.", "お客様に合わせた広告を表示するため、デバイス識別子へのアクセスを希望しています。", "맞춤형 광고를 제공하기 위해 기기 식별자에 접근하고자 합니다.", "Nos gustaría acceder al identificador de tu dispositivo para ofrecerte publicidad personalizada.", "我們希望存取您的裝置識別碼，以提供個人化的廣告體驗。", "Vorremmo accedere all'identificatore del tuo dispositivo per offrirti annunci personalizzati.", "Wir möchten auf deine Gerätekennung zugreifen, um dir personalisierte Werbung anzubieten.", "Nous souhaitons accéder à l'identifiant de ton appareil pour te proposer des publicités personnalisées.", "Мы хотели бы получить доступ к идентификатору твоего устройства, чтобы показывать персонализированную рекламу.", "Gostaríamos de acessar o identificador do seu dispositivo para oferecer anúncios personalizados."}},
    {"开始游戏", {"开始游戏", "Play", "ゲーム開始", "게임 시작", "Jugar", "開始遊戲", "Gioca", "Spielen", "Jouer", "Играть", "Jogar"}},
    {"守住城墙，打出好牌", {"守住城墙，打出好牌", "Hold the wall, play your hand", "城壁を守り、役をそろえろ", "성벽을 지키고 패를 완성하라", "Defiende la muralla, juega tu mano", "守住城牆，打出好牌", "Difendi le mura, gioca la tua mano", "Halte die Mauer, spiel dein Blatt", "Tiens le rempart, joue ta main", "Держи стену, собери комбинацию", "Defenda a muralha, jogue a sua mão"}},
    {"确定", {"确定", "OK", "OK", "확인", "Aceptar", "確定", "OK", "OK", "OK", "ОК", "OK"}},
    {"取消", {"取消", "Cancel", "キャンセル", "취소", "Cancelar", "取消", "Annulla", "Abbrechen", "Annuler", "Отмена", "Cancelar"}},
    {"登录", {"登录", "Log in", "ログイン", "로그인", "Iniciar sesión", "登入", "Accedi", "Anmelden", "Se connecter", "Войти", "Entrar"}},
    {"访客登录", {"访客登录", "Play as a guest", "ゲストで遊ぶ", "게스트 로그인", "Jugar como invitado", "訪客登入", "Gioca come ospite", "Als Gast spielen", "Jouer en invité", "Играть гостем", "Jogar como convidado"}},
    {"访客登录须知", {"访客登录须知", "About playing as a guest", "ゲストについて", "게스트 안내", "Sobre los invitados", "訪客登入須知", "Informazioni per gli ospiti", "Hinweise für Gäste", "À propos des invités", "Об игре гостем", "Sobre convidados"}},
    {"同意", {"同意", "Agree", "同意する", "동의", "Aceptar", "同意", "Accetto", "Zustimmen", "Accepter", "Согласен", "Concordo"}},
    {"拒绝", {"拒绝", "Decline", "同意しない", "거부", "Rechazar", "拒絕", "Rifiuto", "Ablehnen", "Refuser", "Отказаться", "Recusar"}},
    {"用户协议与隐私政策", {"用户协议与隐私政策", "Terms and privacy", "利用規約とプライバシー", "이용약관 및 개인정보", "Términos y privacidad", "使用者協議與隱私權政策", "Termini e privacy", "Nutzung und Datenschutz", "Conditions et confidentialité", "Условия и конфиденциальность", "Termos e privacidade"}},
    {"城门暂时关闭，请稍后再来", {"城门暂时关闭，请稍后再来", "The gate is closed for now. Please come back later.", "城門は閉まっています。後でまた来てください。", "성문이 잠시 닫혔어요. 나중에 다시 오세요.", "La puerta está cerrada. Vuelve más tarde.", "城門暫時關閉，請稍後再來", "Il cancello è chiuso. Torna più tardi.", "Das Tor ist gerade geschlossen. Komm später wieder.", "La porte est fermée. Reviens plus tard.", "Ворота пока закрыты. Загляни позже.", "O portão está fechado. Volte mais tarde."}},
    {"发现新版本，赶快下载吧！", {"发现新版本，赶快下载吧！", "A new version is out. Get it now!", "新しいバージョンがあります。今すぐ更新しましょう！", "새 버전이 나왔어요. 지금 받으세요!", "Hay una versión nueva. ¡Descárgala ya!", "發現新版本，趕快下載吧！", "È uscita una nuova versione. Scaricala subito!", "Eine neue Version ist da. Jetzt laden!", "Une nouvelle version est disponible. Télécharge-la !", "Вышла новая версия. Скачай её!", "Há uma versão nova. Baixe agora!"}},
    {"更新", {"更新", "Update", "更新", "업데이트", "Actualizar", "更新", "Aggiorna", "Aktualisieren", "Mettre à jour", "Обновить", "Atualizar"}},
    {"跳过", {"跳过", "Skip", "スキップ", "건너뛰기", "Omitir", "跳過", "Salta", "Überspringen", "Passer", "Пропустить", "Pular"}},
    {"点击空白处返回", {"点击空白处返回", "Tap outside to return", "外側をタップで戻る", "바깥을 누르면 돌아가요", "Toca fuera para volver", "點擊空白處返回", "Tocca fuori per tornare", "Zum Schließen daneben tippen", "Touche à côté pour revenir", "Нажми мимо, чтобы вернуться", "Toque fora para voltar"}},
    {"服务器列表为空", {"服务器列表为空", "There are no servers to play on", "サーバーがありません", "서버가 없어요", "No hay servidores", "伺服器列表為空", "Non ci sono server", "Es gibt keine Server", "Aucun serveur disponible", "Нет серверов", "Não há servidores"}},
    {"发现新资源，即将下载的资源大小为 {0}MB", {"发现新资源，即将下载的资源大小为 {0}MB", "New content is ready to download: {0}MB", "新しいデータをダウンロードします：{0}MB", "새 콘텐츠를 받을게요: {0}MB", "Hay contenido nuevo para descargar: {0} MB", "發現新資源，即將下載的資源大小為 {0}MB", "Nuovi contenuti da scaricare: {0} MB", "Neue Inhalte zum Laden: {0} MB", "Nouveau contenu à télécharger : {0} Mo", "Новые материалы для загрузки: {0} МБ", "Novo conteúdo para baixar: {0} MB"}},
    {"确定要退出游戏吗？", {"确定要退出游戏吗？", "Leave the game?", "ゲームを終了しますか？", "게임을 끝낼까요?", "¿Salir del juego?", "確定要退出遊戲嗎？", "Uscire dal gioco?", "Spiel beenden?", "Quitter le jeu ?", "Выйти из игры?", "Sair do jogo?"}},
    {"重新登录", {"重新登录", "Log in again", "再ログイン", "다시 로그인", "Volver a iniciar sesión", "重新登入", "Accedi di nuovo", "Erneut anmelden", "Se reconnecter", "Войти снова", "Entrar novamente"}},
};
// clang-format on
static_assert(std::ranges::all_of(builtIn, [](const BuiltIn& row) { return std::end(row.texts)[-1]; }),
              "a row lacks a language");

// A key with its texts, as the store owns them. Unlike a row of the table, it may lack languages,
// since AddText takes whatever map it is given, even an empty one.
struct Entry {
  // Owns the characters that the index refers to, so it must not change once the entry is indexed.
  std::string key;
  // A missing language and an empty text are different cases: GetText falls back to English for
  // the first, but returns the empty text for the second.
  LocalDefaultTextManager::Texts texts;
};

/// Searched for every text that the tables lack, even every number on a screen: hence the map.
struct Store {
  // Growing a deque at its end leaves references to its elements valid, whereas a vector moves
  // them when it reallocates. A short string usually keeps its characters inside the object
  // itself, so moving an entry would break the keys of the index as well as its pointers.
  std::deque<Entry> entries;  // a deque, so that they stay where they are
  // Each view refers to the `key` of the entry that it leads to, so a lookup needs no temporary
  // std::string. The index of a copied Store would still point into the original's entries: use
  // the store by reference.
  std::unordered_map<std::string_view, Entry*> byKey;

  // Copies the whole table into entries. Both members are constructed before this body runs, so
  // Get works here already. For a new key, the first of the eleven calls of Get adds the entry and
  // the other ten find it again. With the row "Start", index 0 stores "开始" under Chs and index 8
  // stores "Commencer" under FR.
  Store() {
    for (const BuiltIn& from : builtIn)
      for (size_t language = 0; language < std::size(from.texts); ++language)
        Get(from.key).texts[static_cast<LanguageType>(language)] = from.texts[language];
  }
  // Returns the entry of this key, and first adds one without texts if there is none, so that a
  // key never has two entries. The reference stays valid as long as the store, since entries are
  // added but not removed.
  Entry& Get(std::string_view key) {
    if (Entry* entry = Find(key)) return *entry;
    // Copies the key, because the caller's view may refer to a string that is gone after the call.
    Entry& entry = entries.emplace_back(Entry{std::string(key), {}});
    // Indexes the string inside the stored entry, not the parameter, as only the former lives as
    // long as the index. This has to wait until the entry is in its final place.
    byKey[entry.key] = &entry;
    return entry;
  }
  // Null if the key is unknown, which Get, GetText and ContainsKey rely on. The const covers the
  // index only: the entry behind the pointer can still be changed.
  Entry* Find(std::string_view key) const { return Engine::At(byKey, key); }
};
// The one store, built on the first call and not at program start, so that code running during
// static initialization can use it too. C++ runs the initialization once even if several threads
// arrive together, but nothing locks the store afterwards: AddText must not run while another
// thread uses it.
Store& All() {
  static Store store;
  return store;
}

}  // namespace

// Tries the language, then English, then gives the key back. For "重试", GER gives "Wiederholen",
// and a value that is no language, such as `No`, gives "Retry". Placeholders such as {0} come back
// unfilled. The result is a view of the store or of the key, so a key built as a temporary has to
// outlive the use of the result.
std::string_view LocalDefaultTextManager::GetText(std::string_view key, LanguageType language) {
  const Entry* entry = All().Find(key);
  // Not an error: texts that need no translation, such as numbers, take this way and are shown as
  // they are.
  if (!entry) return key;
  auto text = entry->texts.find(language);
  // Matters for keys to which AddText gave only some languages. With texts for Eng and JP, a
  // request for FR gets the English one.
  if (text == entry->texts.end()) text = entry->texts.find(LanguageType::Eng);
  // With a text for JP alone, a request for FR gets the key and not the Japanese text.
  return text == entry->texts.end() ? key : text->second;
}

// Tells that the key has an entry, not that it has a text in some language: it is true even after
// AddText with an empty map. LocalModel::TextIn asks this so that the texts here take precedence
// over the English column of the tables.
bool LocalDefaultTextManager::ContainsKey(std::string_view key) { return All().Find(key) != nullptr; }

// Replaces the whole map and doesn't merge: after giving "Start" only the English text "Go", FR
// yields "Go" and no longer "Commencer". An unknown key gets a new entry at the end. Views that
// GetText returned for this key before refer to the old texts and must not be used any more.
void LocalDefaultTextManager::AddText(std::string_view key, Texts texts) { All().Get(key).texts = std::move(texts); }

// Walks the entries and not the index, whose order is unspecified. The built-in keys come first,
// in the order of the table, beginning with "Loading", then those that AddText brought; replacing
// the texts of a key doesn't move it. The strings are copies, so the caller may keep or change
// them.
std::vector<std::string> LocalDefaultTextManager::GetAllKeys() {
  std::vector<std::string> keys;
  for (const Entry& entry : All().entries) keys.push_back(entry.key);
  return keys;
}

}  // namespace App::Runtime
