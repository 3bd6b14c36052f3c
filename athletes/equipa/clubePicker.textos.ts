import type { Textos } from '@/shell/textos';

export const clubePicker = {
  label: { pt: 'Clube / escola (opcional)', en: 'Club / school (optional)' },
  semRede: {
    pt: 'Sem rede — podes definir o clube quando estiveres ligado.',
    en: "No network — you can set the club when you're connected.",
  },
  semClube: { pt: 'Sem clube', en: 'No club' },
  escolaSuffix: { pt: ' · escola', en: ' · school' },
  pendenteSuffix: { pt: ' · pendente', en: ' · pending' },
  proporNovo: { pt: 'Propor clube novo', en: 'Propose a new club' },
  placeholder: { pt: 'Nome do clube/escola', en: 'Club/school name' },
  clube: { pt: 'Clube', en: 'Club' },
  escolaGR: { pt: 'Escola de GR', en: 'Goalkeeper school' },
  aPropor: { pt: 'A propor…', en: 'Proposing…' },
  propor: { pt: 'Propor', en: 'Propose' },
  hint: {
    pt: 'Fica disponível para ti já; passa a global quando o admin aprovar.',
    en: 'Available to you right away; becomes global once the admin approves.',
  },
  semRedeTitle: { pt: 'Sem rede', en: 'No network' },
  semRedeBody: { pt: 'Liga-te para propor um clube novo.', en: 'Connect to propose a new club.' },
  naoDeu: { pt: 'Não deu', en: "Didn't work" },
  erroPropor: { pt: 'Erro ao propor o clube.', en: 'Error proposing the club.' },
} as const satisfies Textos;
