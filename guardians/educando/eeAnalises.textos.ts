import type { Textos } from '@/shell/textos';

export const eeAnalises = {
  title: { pt: 'Análises técnicas', en: 'Technical analyses' },
  de: { pt: 'de {nome}', en: 'of {nome}' },
  erroCarregar: {
    pt: 'Não foi possível carregar. Precisas de ligação à internet.',
    en: "Couldn't load. You need an internet connection.",
  },
  desligadaTitulo: { pt: 'Análise técnica desligada', en: 'Technical analysis switched off' },
  desligadaTxt: {
    pt: 'Retiraste esta autorização, por isso não se fazem novas análises nem se mostra o histórico. Podes voltar a ligá-la em Consentimentos e dados.',
    en: 'You withdrew this permission, so no new analyses are made and the history is not shown. You can switch it back on in Consents and data.',
  },
  abrirConsentimentos: { pt: 'Abrir consentimentos', en: 'Open consents' },
  semAnalises: {
    pt: 'Ainda não há análises. Elas aparecem aqui depois de o treinador gravar e analisar um exercício do teu educando.',
    en: "No analyses yet. They appear here after the coach records and analyses one of your child's exercises.",
  },
  postura: { pt: 'Postura', en: 'Posture' },
  vistaFrente: { pt: 'vista de frente', en: 'front view' },
  vistaLado: { pt: 'vista de lado', en: 'side view' },
  nadaAssinalar: { pt: 'Nada a assinalar nesta análise.', en: 'Nothing to flag in this analysis.' },
  sugestao: { pt: 'Sugestão', en: 'Suggestion' },
  detecao: { pt: 'deteção {conf}', en: 'detection {conf}' },
  partilharTitulo: { pt: 'Partilhar com um fisioterapeuta', en: 'Share with a physiotherapist' },
  partilharTxt: {
    pt: 'São dados de saúde do teu educando. Só são partilhados se tu escolheres, e podes retirar o acesso a qualquer momento.',
    en: "This is your child's health data. It is only shared if you choose to, and you can remove access at any time.",
  },
  criarLigacao: { pt: 'Criar ligação segura', en: 'Create a secure link' },
  criarLigacaoSub: {
    pt: 'com prazo e código · para quem não tem a app',
    en: 'with an expiry and code · for those without the app',
  },
  ligarFisio: { pt: 'Ligar um fisioterapeuta', en: 'Link a physiotherapist' },
  ligarFisioSub: { pt: 'acesso na app, por código · podes retirar', en: 'in-app access, by code · you can remove it' },
  rodape: {
    pt: 'Isto é uma medição do movimento, não um diagnóstico. Se alguma coisa te preocupar, fala com um profissional de saúde.',
    en: 'This is a measurement of movement, not a diagnosis. If anything worries you, talk to a health professional.',
  },
} as const satisfies Textos;
