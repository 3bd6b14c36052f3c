import type { Textos } from '@/shell/textos';

export const onboarding = {
  semSessaoMsg: {
    pt: 'Inicia sessão como atleta em Conta para criar o teu perfil.',
    en: 'Sign in as an athlete under Account to create your profile.',
  },
  adocaoTitulo: { pt: 'Já usaste a app aqui?', en: 'Have you used the app here before?' },
  adocaoSubOne: {
    pt: 'Encontrámos um perfil criado neste telemóvel. Se um é teu, adota-o para manteres o teu histórico de treinos. Se não, cria um perfil novo.',
    en: 'We found a profile created on this phone. If one is yours, adopt it to keep your training history. If not, create a new profile.',
  },
  adocaoSubMany: {
    pt: 'Encontrámos perfis criados neste telemóvel. Se um é teu, adota-o para manteres o teu histórico de treinos. Se não, cria um perfil novo.',
    en: 'We found profiles created on this phone. If one is yours, adopt it to keep your training history. If not, create a new profile.',
  },
  semNome: { pt: 'Sem nome', en: 'No name' },
  candAnos: { pt: '{n} anos', en: '{n} years' },
  candTreino: { pt: '{n} treino', en: '{n} session' },
  candTreinos: { pt: '{n} treinos', en: '{n} sessions' },
  candCriado: { pt: 'criado a {data}', en: 'created on {data}' },
  adotar: { pt: 'É o meu — adotar', en: "It's mine — adopt" },
  criarNovo: { pt: 'Nenhum é meu — criar perfil novo', en: 'None are mine — create a new profile' },
  perfilSub: {
    pt: 'Precisamos destes dados para começares. A data de nascimento é obrigatória.',
    en: 'We need these details to get you started. Date of birth is required.',
  },
  masculino: { pt: 'Masculino', en: 'Male' },
  feminino: { pt: 'Feminino', en: 'Female' },
  posicaoHint: { pt: 'Posição: guarda-redes.', en: 'Position: goalkeeper.' },
  consentTitulo: { pt: 'Autorização do encarregado', en: "Parent or guardian's authorisation" },
  consentSub: {
    pt: 'Como és menor, precisamos da autorização do teu encarregado de educação para a conta recolher e partilhar os teus dados. Escreve o nome e o email dele — vamos enviar-lhe o pedido.',
    en: "As you're a minor, we need your parent or guardian's authorisation for the account to collect and share your data. Enter their name and email — we'll send them the request.",
  },
  enviadoTitulo: { pt: 'Pedido enviado', en: 'Request sent' },
  enviadoSub: {
    pt: 'Enviámos o pedido de autorização ao encarregado de educação. Podes já usar a app e treinar — os teus dados ficam guardados no telemóvel e só são enviados e partilhados depois de ele autorizar. Poderás ligar-te a um treinador assim que a autorização chegar.',
    en: "We've sent the authorisation request to your parent or guardian. You can already use the app and train — your data stays on the phone and is only sent and shared once they authorise it. You'll be able to connect to a coach as soon as the authorisation arrives.",
  },
  treinadorTitulo: { pt: 'Tens um treinador?', en: 'Do you have a coach?' },
  treinadorSub: {
    pt: 'Se o teu treinador usa o {produto}, pede-lhe o código dele e escreve-o aqui para lhe enviares um pedido. Podes usar a app sozinho e ligar-te mais tarde — é opcional.',
    en: "If your coach uses {produto}, ask for their code and enter it here to send them a request. You can use the app on your own and connect later — it's optional.",
  },
  aCriar: { pt: 'A criar…', en: 'Creating…' },
  aEnviar: { pt: 'A enviar…', en: 'Sending…' },
  faltaNomeTitulo: { pt: 'Falta o nome', en: 'Name missing' },
  faltaNomeBody: { pt: 'Escreve o teu nome.', en: 'Enter your name.' },
  faltaSexoTitulo: { pt: 'Falta o sexo', en: 'Sex missing' },
  faltaSexoBody: {
    pt: 'Escolhe o sexo — é necessário para o acompanhamento do desenvolvimento.',
    en: "Choose the sex — it's needed to track development.",
  },
  criarFalhaTitulo: { pt: 'Não foi possível criar o perfil', en: "Couldn't create the profile" },
  tentaDeNovo: { pt: 'Tenta de novo.', en: 'Try again.' },
  faltaNomeEEBody: { pt: 'Escreve o nome do encarregado de educação.', en: "Enter the parent or guardian's name." },
  faltaEmailTitulo: { pt: 'Falta o email', en: 'Email missing' },
  faltaEmailBody: { pt: 'Escreve o email do encarregado de educação.', en: "Enter the parent or guardian's email." },
  enviarFalhaTitulo: { pt: 'Não foi possível enviar', en: "Couldn't send" },
  verificaLigacao: { pt: 'Verifica a ligação e tenta de novo.', en: 'Check your connection and try again.' },
  pedidoEnviadoBody: {
    pt: 'O teu treinador vai receber o pedido para te adicionar.',
    en: 'Your coach will receive the request to add you.',
  },
  codigoInvalidoTitulo: { pt: 'Código inválido', en: 'Invalid code' },
  confirmaCodigo: { pt: 'Confirma o código com o teu treinador.', en: 'Check the code with your coach.' },
} as const satisfies Textos;
