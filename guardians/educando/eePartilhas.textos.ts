import type { Textos } from '@/shell/textos';

/** Links by which a guardian shows part of a child's data to a professional. */
export const eePartilhas = {
  title: { pt: 'Partilhar com um profissional', en: 'Share with a professional' },
  de: { pt: 'de {nome}', en: 'of {nome}' },
  dadoCrescimentoTitulo: { pt: 'Peso e altura', en: 'Weight and height' },
  dadoCrescimentoTxt: {
    pt: 'O histórico de medições e a curva de crescimento.',
    en: 'The measurement history and the growth curve.',
  },
  dadoPosturaTitulo: { pt: 'Análises de postura', en: 'Posture analyses' },
  dadoPosturaTxt: {
    pt: 'Os valores medidos nas análises técnicas.',
    en: 'The values measured in the technical analyses.',
  },
  escopoCrescimento: { pt: 'peso e altura', en: 'weight and height' },
  escopoPostura: { pt: 'postura', en: 'posture' },
  ligacaoCriada: { pt: 'Ligação criada', en: 'Link created' },
  ligacaoCriadaTxt1: {
    pt: 'Envia a ligação ao profissional e diz-lhe o código ',
    en: 'Send the link to the professional and tell them the code ',
  },
  ligacaoCriadaBold: { pt: 'por outro meio', en: 'by another means' },
  ligacaoCriadaTxt2: {
    pt: ' (ao telefone ou pessoalmente). Se forem os dois no mesmo sítio, o código deixa de proteger fosse o que fosse.',
    en: " (by phone or in person). If you're both in the same place, the code no longer protects anything at all.",
  },
  codigoAviso: {
    pt: 'Este código aparece só agora — nem nós o conseguimos ver outra vez. Se o perderes, cria uma nova ligação.',
    en: 'This code appears only now — not even we can see it again. If you lose it, create a new link.',
  },
  copiarCodigo: { pt: 'Copiar código', en: 'Copy code' },
  enviarLigacao: { pt: 'Enviar ligação', en: 'Send link' },
  jaAnotei: { pt: 'Já anotei', en: "I've noted it down" },
  criarLigacaoSegura: { pt: 'Criar ligação segura', en: 'Create a secure link' },
  oQueVai: { pt: 'O que vai ser partilhado', en: 'What will be shared' },
  oQueVaiTxt: {
    pt: 'Escolhe só o que for preciso. Fica registado o que autorizaste, para quem e durante quanto tempo.',
    en: 'Choose only what is needed. What you authorised, for whom and for how long is recorded.',
  },
  paraQuem: { pt: 'PARA QUEM', en: 'FOR WHOM' },
  destinatarioPlaceholder: {
    pt: 'Nome do profissional (para te lembrares)',
    en: "Professional's name (so you remember)",
  },
  duranteQuanto: { pt: 'DURANTE QUANTO TEMPO', en: 'FOR HOW LONG' },
  dias: { pt: '{n} dias', en: '{n} days' },
  prazoAviso: {
    pt: 'A ligação deixa de abrir quando o prazo acabar. Podes retirá-la antes, e contamos as vezes que for aberta.',
    en: 'The link stops opening when its time is up. You can remove it earlier, and we count how often it is opened.',
  },
  criando: { pt: 'A criar…', en: 'Creating…' },
  criarLigacao: { pt: 'Criar ligação', en: 'Create link' },
  erroCarregar: {
    pt: 'Não foi possível carregar as partilhas. Precisas de ligação à internet.',
    en: "Couldn't load the shares. You need an internet connection.",
  },
  secaoLigacoes: { pt: 'LIGAÇÕES', en: 'LINKS' },
  semDestinatario: { pt: 'Sem destinatário', en: 'No recipient' },
  acessoRetirado: { pt: 'acesso retirado', en: 'access removed' },
  expiraEm: { pt: 'expira em {n} dias · aberta {a}×', en: 'expires in {n} days · opened {a}×' },
  expirada: { pt: 'expirada', en: 'expired' },
  tentativaSing: { pt: '{n} tentativa com código errado', en: '{n} attempt with the wrong code' },
  tentativaPlur: { pt: '{n} tentativas com código errado', en: '{n} attempts with the wrong code' },
  retirar: { pt: 'Retirar', en: 'Remove' },
  rodape: {
    pt: 'A ligação serve só para consultar e pede sempre o código. Quem a abre com o código pode, ainda assim, fotografar o ecrã: partilha só com quem confias e retira o acesso quando já não for preciso.',
    en: 'The link is read-only and always asks for the code. Whoever opens it with the code can still photograph the screen: share only with people you trust and remove access when it is no longer needed.',
  },
  escolheTitulo: { pt: 'Escolhe o que vai', en: 'Choose what goes' },
  escolheTxt: {
    pt: 'Uma partilha sem dados nenhuns não faz sentido.',
    en: 'A share with no data at all makes no sense.',
  },
  naoCriarTitulo: { pt: 'Não foi possível criar', en: "Couldn't create" },
  naoCriarTxt: { pt: 'Tenta de novo com ligação à internet.', en: 'Try again with an internet connection.' },
  retirarAcessoTitulo: { pt: 'Retirar o acesso', en: 'Remove access' },
  retirarAcessoTxt: {
    pt: 'A ligação deixa de abrir imediatamente, mesmo com o código certo. Não há forma de a reativar — se precisares, crias outra.',
    en: 'The link stops opening immediately, even with the right code. There is no way to reactivate it — if you need to, create another.',
  },
  naoRetirarTitulo: { pt: 'Não foi possível retirar', en: "Couldn't remove" },
  naoRetirarTxt: { pt: 'Tenta de novo com ligação à internet.', en: 'Try again with an internet connection.' },
  signIn: { pt: 'Inicia sessão.', en: 'Please sign in.' },
} as const satisfies Textos;
