import type { Textos } from '@/shell/textos';

export const cargaSemanalCard = {
  title: { pt: 'Carga da semana', en: 'Weekly load' },
  treino: { pt: 'Treino', en: 'Training' },
  fisio: { pt: 'Fisio', en: 'Physio' },
  jogos: { pt: 'Jogos', en: 'Matches' },
  offline: { pt: 'Sem ligação — a carga precisa de rede.', en: 'No connection — load needs the network.' },
  porSincronizar: {
    pt: 'Atleta por sincronizar — a carga aparece depois.',
    en: "This athlete hasn't synced yet. The load shows once they have.",
  },
  vazio: { pt: 'Sem treino, fisio ou jogos nesta semana.', en: 'No training, physio or matches this week.' },
  total: { pt: 'Total', en: 'Total' },
  semBase: { pt: 'sem base anterior', en: 'no previous baseline' },
  inicioDados: {
    pt: 'início dos dados — a variação conta a partir da próxima semana',
    en: 'start of data — variation counts from next week',
  },
  vsPrevious: { pt: '% vs semana anterior', en: '% vs previous week' },
  aviso: {
    pt: 'Aumento súbito — o sinal que a literatura liga a maior risco de lesão. Confirma se foi intencional.',
    en: 'Sudden increase — the signal the literature links to higher injury risk. Check it was intentional.',
  },
  semanaAnterior: { pt: 'Semana anterior', en: 'Previous week' },
  semanaSeguinte: { pt: 'Semana seguinte', en: 'Next week' },
} as const satisfies Textos;
