import type { Textos } from '@/shell/textos';

export const avaliacoes = {
  title: { pt: 'Avaliações', en: 'Assessments' },
  loadError: { pt: 'Falha ao carregar as avaliações.', en: 'Could not load the assessments.' },
  noSession: { pt: 'Inicia sessão para ver as avaliações.', en: 'Sign in to see the assessments.' },
  team: { pt: 'Equipa', en: 'Team' },
  noTeams: { pt: 'Ainda não há equipas. Cria uma em Equipas.', en: 'No teams yet. Create one in Teams.' },
  protocol: { pt: 'Protocolo', en: 'Protocol' },
  unitLine: { pt: 'Unidade: {unit} · {dir}', en: 'Unit: {unit} · {dir}' },
  lowerBetter: { pt: 'menor é melhor', en: 'lower is better' },
  higherBetter: { pt: 'maior é melhor', en: 'higher is better' },
  pickTeam: { pt: 'Escolhe uma equipa para ver o benchmark.', en: 'Choose a team to see the benchmark.' },
  athletesCount: { pt: 'Atletas · {n}', en: 'Athletes · {n}' },
  noAthletes: { pt: 'Sem atletas nesta equipa.', en: 'No athletes in this team.' },
  noRecordsYet: { pt: 'Sem registos ainda', en: 'No records yet' },
  record: { pt: 'registo', en: 'record' },
  records: { pt: 'registos', en: 'records' },
  tapAthleteHint: {
    pt: 'Toca num atleta para ver o histórico e registar (com cronómetro/câmara quando aplicável).',
    en: 'Tap an athlete to see the history and record (with stopwatch/camera where applicable).',
  },
  loadFailTitle: { pt: 'Não foi possível carregar', en: 'Could not load' },
  tryAgain: { pt: 'Tenta de novo.', en: 'Try again.' },
  teamNotSent: {
    pt: 'As avaliações ficam disponíveis quando a equipa sincronizar.',
    en: 'Assessments become available once the team has synced.',
  },
} as const satisfies Textos;
