import type { Textos } from '@/shell/textos';

/** What the start page says. */
export const inicio = {
  titulo: { pt: 'O treino e o clube, no telemóvel', en: 'Football training and club work, on your phone' },
  oQueE: {
    pt: 'Uma app para treinar futebol e tratar do clube: o treinador planeia e regista, o atleta treina e vê o que melhora, a família decide quem lê os dados dos menores. No campo funciona sem rede, e sincroniza assim que a há.',
    en: 'An app for football training and club work: coaches plan and record, athletes train and see what improves, families decide who sees their children’s data. It works on the pitch without a network, and synchronises once there is one.',
  },
  comecar: { pt: 'Experimenta como…', en: 'Try it as…' },
  treinadora: { pt: 'Treinadora de guarda-redes', en: 'A goalkeeper coach' },
  treinadoraTxt: {
    pt: 'Planeia um treino, dirige-o no campo e vê como evolui o plantel.',
    en: 'Plan a session, run it on the pitch and see how the squad progresses.',
  },
  treinador: { pt: 'Treinador principal', en: 'A head coach' },
  treinadorTxt: {
    pt: 'Regista o jogo desta noite a partir do banco: golos, cartões e substituições.',
    en: 'Record tonight’s match from the bench: goals, cards and substitutions.',
  },
  atleta: { pt: 'Atleta', en: 'An athlete' },
  atletaTxt: {
    pt: 'Treina a reação, faz o que a Ana te marcou e segue o teu progresso.',
    en: 'Train your reactions, do what Ana assigned and follow your progress.',
  },
  encarregada: { pt: 'Encarregada de educação', en: 'A guardian' },
  encarregadaTxt: {
    pt: 'Vê o que a app guarda da Inês, de 12 anos, e decide quem o pode ler.',
    en: 'See what the app stores about Inês, who is 12, and decide who can see it.',
  },
  clube: { pt: 'Clube', en: 'A club' },
  clubeTxt: {
    pt: 'Acompanha na «Visão do clube» as equipas, os jogos e a assiduidade do Atlético da Ribeira.',
    en: 'Follow the teams, matches and attendance of Atlético da Ribeira in its “Club overview”.',
  },
  abrir: { pt: 'Abrir o telefone', en: 'Open the phone' },
  comoFunciona: {
    pt: 'Cada pessoa tem o seu telefone, que abre aqui no browser, com os seus dados. A tecla Esc é o botão Voltar. As pessoas e os números são inventados, e o que fizeres fica neste computador.',
    en: 'Everybody has a phone of their own, which opens here in the browser with its own data. The Esc key is its Back button. People and figures are made up, and what you do stays on this computer. Some things stay in Portuguese, among them the drill board, the built-in exercises, plans and routines, exercise categories, phases and intensities, the age groups, the names “Amigável” (a friendly) and “Sessão” (a session), and what these people wrote. To find crosses in the library, search for “cruzamento”.',
  },
  pessoas: { pt: 'Toda a gente', en: 'Everybody' },
  pessoasTxt: {
    pt: 'Escolhe a pessoa e a app em que a queres ver. Para ver duas ao mesmo tempo, abre cada uma no seu separador.',
    en: 'Choose a person, and the app to see them in. To see two at once, open each in a tab of its own.',
  },
  treinadores: { pt: 'Treinadores', en: 'Coaches' },
  atletas: { pt: 'Atletas', en: 'Athletes' },
  encarregados: { pt: 'Encarregados de educação', en: 'Guardians' },
  fisios: { pt: 'Fisioterapeutas', en: 'Physiotherapists' },
  clubes: { pt: 'Clubes', en: 'Clubs' },
  servico: { pt: 'Serviço', en: 'The service' },
  edicoes: { pt: 'As três apps', en: 'The three apps' },
  edicoesTxt: {
    pt: 'Num telefone novo ainda ninguém entrou. O botão redondo, em cima, leva à conta: cria uma tua, ou entra com a de uma das pessoas abaixo, que têm todas a mesma palavra-passe:',
    en: 'Nobody has signed in on a new phone. The round button at the top leads to the account: create one of your own, or sign in as one of the people below, who all have the same password:',
  },
  telefoneNovo: { pt: 'Telefone novo', en: 'New phone' },
  outroNovo: { pt: 'Outro telefone novo', en: 'Another new phone' },
  bastidores: { pt: 'Nos bastidores', en: 'Behind the scenes' },
  bastidoresTxt: {
    pt: 'Este servidor faz as vezes do serviço verdadeiro. Aqui vês o que ele faz, e respondes por quem não está.',
    en: 'This server stands in for the real service. Here you see what it does, and answer for those who are away.',
  },
  componentes: { pt: 'Componentes', en: 'Components' },
  componentesTxt: { pt: 'As peças de que os ecrãs são feitos, em', en: 'What the screens are made of, in' },
  calendario: { pt: 'Calendário de jogos', en: 'Match calendar' },
  calendarioTxt: {
    pt: 'Um exemplo para importar numa equipa:',
    en: 'An example to import into a team:',
  },
  emTexto: { pt: 'em texto', en: 'as text' },
  emPdf: { pt: 'em PDF', en: 'as a PDF' },
} satisfies Textos;

/** Screens for administrators to which none of the app leads. */
export const REGISTOS_DO_SERVICO = [
  { rota: 'admin-consentimentos', nome: { pt: 'Consentimentos', en: 'Consents' } },
  { rota: 'admin-impressoes', nome: { pt: 'Impressões', en: 'Prints' } },
  { rota: 'admin-suporte', nome: { pt: 'Acessos do suporte', en: 'Support access' } },
] as const;

/** The server's other pages, in the order of their menu. */
export const BASTIDORES = [
  {
    caminho: '/_dev/telefones',
    nome: { pt: 'Telefones', en: 'Phones' },
    diz: {
      pt: 'Tira a rede a um telefone, estraga-lhe o Bluetooth ou o relógio, ou abre-o como ficou. Nos da Alice estão também os registos do serviço.',
      en: 'Take a phone’s network away, spoil its Bluetooth or its clock, or open it as it was left. Alice’s also have the service’s logs.',
    },
  },
  {
    caminho: '/_dev/decisoes',
    nome: { pt: 'Decisões dos outros', en: 'Decisions of others' },
    diz: {
      pt: 'Verifica uma conta, valida um clube, aceita um pedido ou autoriza uma conta de menor.',
      en: 'Verify an account, validate a club, accept a request or consent to a minor’s account.',
    },
  },
  {
    caminho: '/_dev/correio',
    nome: { pt: 'Correio', en: 'Mail' },
    diz: {
      pt: 'Os emails que o serviço enviaria. Daqui não sai nenhum.',
      en: 'The e-mails that the service would send. None leaves this computer.',
    },
  },
  {
    caminho: '/_dev/servico-de-analise',
    nome: { pt: 'Serviço de análise', en: 'Analysis service' },
    diz: {
      pt: 'Responde às análises de postura com números inventados, sem olhar para o vídeo. Escolhe aqui as respostas.',
      en: 'Answers posture analyses with made-up figures, without looking at the video. Choose the answers here.',
    },
  },
  {
    caminho: '/_dev/pedidos',
    nome: { pt: 'Pedidos à API', en: 'API requests' },
    diz: {
      pt: 'O que cada telefone pediu ao servidor, e o que recebeu.',
      en: 'What each phone asked of the server, and what it got.',
    },
  },
  {
    caminho: '/_dev/direitos',
    nome: { pt: 'Direitos', en: 'Rights' },
    diz: { pt: 'Quem pode fazer cada pedido.', en: 'Who may make each request.' },
  },
  {
    caminho: '/_dev/ecras',
    nome: { pt: 'Ecrãs', en: 'Screens' },
    diz: {
      pt: 'Cada ecrã das três apps, aberto por quem o usa.',
      en: 'Each screen of the three apps, opened by somebody who uses it.',
    },
  },
] as const;

/** Around a phone in a wide window. */
export const moldura = {
  telefoneDe: { pt: 'Telefone de', en: 'Phone of' },
  telefoneNovo: { pt: 'Telefone novo', en: 'New phone' },
  esc: { pt: 'é o botão Voltar', en: 'is the Back button' },
  entrar: { pt: 'Entrar como', en: 'Sign in as' },
  outros: { pt: 'Outros telefones', en: 'Other phones' },
} satisfies Textos;
