import type { Textos } from '@/shell/textos';

export const eeTreinadores = {
  title: { pt: 'Quem acede aos dados', en: 'Who can access the data' },
  de: { pt: 'de {nome}', en: 'of {nome}' },
  desde: { pt: 'desde {data}', en: 'since {data}' },
  notaTxt: {
    pt: 'Tens direito a saber quem acede aos dados do teu educando — e a retirar quem já não deve aceder.',
    en: "You have the right to know who accesses your child's data — and to remove anyone who should no longer have access.",
  },
  erroCarregar: {
    pt: 'Não foi possível carregar. Precisas de ligação à internet.',
    en: "Couldn't load. You need an internet connection.",
  },
  secaoTreinadores: { pt: 'TREINADORES', en: 'COACHES' },
  semTreinadores: { pt: 'Ainda não há treinadores ligados.', en: 'No coaches are linked yet.' },
  oTreinadorVe: {
    pt: 'Um treinador vê treinos, resultados, avaliações, peso, altura, análises técnicas e estado clínico, e a escola se a autorizaste. Os adjuntos das equipas dele veem as avaliações e as respostas às convocatórias.',
    en: 'A coach sees training sessions, results, assessments, weight, height, technical analyses and clinical state, and school if you allowed it. The assistants of their teams see the assessments and the answers to call-ups.',
  },
  secaoFisios: { pt: 'FISIOTERAPEUTAS', en: 'PHYSIOTHERAPISTS' },
  fisioPendente: { pt: 'ainda não aceitou', en: 'waiting for them to accept' },
  fisioAtivo: { pt: 'acesso a postura e crescimento', en: 'access to posture and growth' },
  fisioSemAcesso: {
    pt: 'por agora sem acesso: não lê dados nem mensagens',
    en: 'no access for now: reads no data and no messages',
  },
  secaoPartilhas: { pt: 'LIGAÇÕES PARTILHADAS', en: 'SHARED LINKS' },
  secaoEncarregados: { pt: 'OUTROS ENCARREGADOS', en: 'OTHER GUARDIANS' },
  veOMesmo: { pt: 'vê o mesmo que tu', en: 'sees the same as you' },
  secaoResumos: { pt: 'O QUE O FISIOTERAPEUTA TE DEIXOU', en: 'WHAT THE PHYSIOTHERAPIST LEFT YOU' },
  addFisioTitulo: { pt: 'Adicionar um fisioterapeuta', en: 'Add a physiotherapist' },
  addFisioTxt: {
    pt: 'Pede-lhe o código profissional. Ele só passa a ver alguma coisa depois de aceitar.',
    en: 'Ask them for their professional code. They only start seeing anything after they accept.',
  },
  codigoPlaceholder: { pt: 'Código do fisioterapeuta', en: "Physiotherapist's code" },
  ligando: { pt: 'A ligar…', en: 'Linking…' },
  ligarFisio: { pt: 'Ligar fisioterapeuta', en: 'Link physiotherapist' },
  rodape: {
    pt: 'Retirar é imediato. O treinador foi ligado pelo educando, mas podes retirá-lo aqui — o controlo de quem acede aos dados do teu educando é teu. O fisioterapeuta foste tu a ligar.',
    en: "Removal is immediate. The coach was linked by the child, but you can remove them here — control over who accesses your child's data is yours. You were the one who linked the physiotherapist.",
  },
  retirar: { pt: 'Retirar', en: 'Remove' },
  pedidoEnviadoTitulo: { pt: 'Pedido enviado', en: 'Request sent' },
  pedidoEnviadoTxt: {
    pt: 'O fisioterapeuta tem de aceitar antes de ver seja o que for.',
    en: 'The physiotherapist has to accept before seeing anything at all.',
  },
  naoLigarTitulo: { pt: 'Não foi possível ligar', en: "Couldn't link" },
  naoLigarTxt: { pt: 'Confirma o código com o fisioterapeuta.', en: 'Confirm the code with the physiotherapist.' },
  retirarFisioTitulo: { pt: 'Retirar fisioterapeuta', en: 'Remove physiotherapist' },
  retirarFisioTxt: {
    pt: '{nome} deixa de ter acesso aos dados do teu educando.',
    en: "{nome} will no longer have access to your child's data.",
  },
  retirarMeuFisioTitulo: { pt: 'Retirar fisioterapeuta', en: 'Remove physiotherapist' },
  retirarMeuFisioTxt: {
    pt: '{nome} deixa de ter acesso aos teus dados, e os planos que te prescreveu ficam arquivados. Não podes voltar a fazer esta ligação.',
    en: "{nome} will no longer have access to your data, and the plans they prescribed you are archived. You can't link them again.",
  },
  retirarTreinadorTitulo: { pt: 'Retirar treinador', en: 'Remove coach' },
  retirarTreinadorTxt: {
    pt: '{nome} deixa de ter acesso aos dados do teu educando, que sai das equipas e dos jogos deste treinador.',
    en: "{nome} will no longer have access to your child's data, and your child leaves this coach's teams and matches.",
  },
  retirado: { pt: 'sem acesso desde {data}', en: 'no access since {data}' },
  permitir: { pt: 'Voltar a permitir', en: 'Allow again' },
  permitidoTitulo: { pt: 'Já pode voltar', en: 'They can come back' },
  permitidoTxt: {
    pt: '{nome} volta a ver tudo quando o teu educando lhe enviar um novo pedido, no perfil dele. Se for adjunto de uma das equipas do teu educando, vê já o que os adjuntos veem.',
    en: "{nome} sees everything again once your child sends them a new request, from their profile. If they assist one of your child's teams, they already see what assistants see.",
  },
  naoRetirarTitulo: { pt: 'Não foi possível retirar', en: "Couldn't remove" },
  naoRetirarTxt: { pt: 'Tenta com ligação à internet.', en: 'Try again with an internet connection.' },
  signIn: { pt: 'Inicia sessão.', en: 'Please sign in.' },
} as const satisfies Textos;
