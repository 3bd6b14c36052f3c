import type { Textos } from '@/shell/textos';

export const admin = {
  title: { pt: 'Administração', en: 'Administration' },
  subNada: {
    pt: 'Nada por decidir — a mesma fila da consola.',
    en: 'Nothing to decide — the same queue as the console.',
  },
  subN: { pt: '{n} por decidir · a mesma fila da consola.', en: '{n} to decide · the same queue as the console.' },
  decisoes: { pt: 'Decisões', en: 'Decisions' },
  porDecidir: { pt: 'Por decidir', en: 'To decide' },
  porDecidirSub: {
    pt: 'Métricas, exercícios e verificações · por antiguidade',
    en: 'Metrics, exercises and verifications · oldest first',
  },
  gerir: { pt: 'Gerir', en: 'Manage' },
  foot: {
    pt: 'A mesma fila e as mesmas áreas da consola — adaptadas a uma mão. Cada cartão abre a gestão completa.',
    en: 'The same queue and the same areas as the console — adapted to one hand. Each card opens full management.',
  },
  gerirMetricas: { pt: 'Métricas', en: 'Metrics' },
  gerirMetricasDesc: { pt: 'propostas por decidir', en: 'proposals to decide' },
  gerirExercicios: { pt: 'Exercícios', en: 'Exercises' },
  gerirExerciciosDesc: { pt: 'propostas por aprovar', en: 'proposals to approve' },
  gerirContas: { pt: 'Contas', en: 'Accounts' },
  gerirContasDesc: { pt: 'criar, bloquear, ver como, palavra-passe', en: 'create, block, view as, password' },
  gerirClubes: { pt: 'Clubes e escolas', en: 'Clubs and schools' },
  gerirClubesDesc: { pt: 'criar, aprovar propostas', en: 'create, approve proposals' },
  gerirMensagens: { pt: 'Mensagens', en: 'Messages' },
  gerirMensagensDesc: { pt: 'contactos · responder, apagar', en: 'contacts · reply, delete' },
  gerirSistema: { pt: 'Sistema', en: 'System' },
  gerirSistemaDesc: { pt: 'números, impressões, acessos (leitura)', en: 'figures, prints, access (read-only)' },
} as const satisfies Textos;

export const adminPorDecidir = {
  title: { pt: 'Por decidir', en: 'To decide' },
  cantOpenDoc: { pt: 'Este dispositivo não permite abrir o documento.', en: "This device can't open the document." },
  cantFetchDoc: { pt: 'Não foi possível obter o documento.', en: "The document couldn't be retrieved." },
  verifDocTitle: { pt: 'Documento de verificação', en: 'Verification document' },
  pdfFail: { pt: 'Falha ao abrir o PDF.', en: 'Failed to open the PDF.' },
  emptyQueue: { pt: 'Fila vazia — nada por decidir.', en: 'Empty queue — nothing to decide.' },
  countPending: {
    pt: '{n} por decidir, do mais antigo ao mais recente. Devolver usa razões pré-escritas.',
    en: '{n} to decide, from oldest to newest. Sending back uses pre-written reasons.',
  },
  metricsHeader: { pt: 'Métricas propostas', en: 'Proposed metrics' },
  exercisesHeader: { pt: 'Exercícios propostos', en: 'Proposed exercises' },
  verifsHeader: { pt: 'Verificações de conta', en: 'Account verifications' },
  account: { pt: 'Conta', en: 'Account' },
  docLine: { pt: '{perfil} · documento: {tipo}', en: '{perfil} · document: {tipo}' },
  opening: { pt: 'A abrir…', en: 'Opening…' },
  openPdf: { pt: 'Abrir PDF no visor', en: 'Open PDF in viewer' },
  hideDoc: { pt: 'Esconder documento', en: 'Hide document' },
  viewDoc: { pt: 'Ver documento', en: 'View document' },
  thisAccount: { pt: 'esta conta', en: 'this account' },
  verifyConfirm: { pt: 'Verificar {nome}?', en: 'Verify {nome}?' },
  rejectVerifConfirm: { pt: 'Rejeitar a verificação?', en: 'Reject the verification?' },
  rejectVerifReason: {
    pt: 'Escolhe o motivo — quem enviou o documento lê-o e pode enviar outro.',
    en: 'Choose the reason — whoever sent the document reads it and can send another.',
  },
  rejectVerifR1: {
    pt: 'O documento não se lê (fotografia cortada ou desfocada).',
    en: "The document can't be read (photo cropped or blurred).",
  },
  rejectVerifR2: {
    pt: 'O documento não comprova o perfil escolhido.',
    en: "The document doesn't prove the chosen profile.",
  },
  rejectVerifR3: { pt: 'O documento está caducado ou incompleto.', en: 'The document is expired or incomplete.' },
  rejectVerifR4: { pt: 'O nome no documento não é o da conta.', en: "The name on the document is not the account's." },
} as const satisfies Textos;

export const adminMetricas = {
  title: { pt: 'Métricas', en: 'Metrics' },
  reason1: { pt: 'Já existe uma métrica igual', en: 'An identical metric already exists' },
  reason2: { pt: 'Faltam os limiares', en: 'The thresholds are missing' },
  reason3: { pt: 'Nome ou unidade pouco claros', en: 'Name or unit is unclear' },
  reason4: { pt: 'Não é uma métrica de guarda-redes', en: "It isn't a goalkeeper metric" },
  returnTitle: { pt: 'Devolver «{label}»', en: 'Send back «{label}»' },
  chooseReason: { pt: 'Escolhe o motivo (chega ao autor):', en: 'Choose the reason (it reaches the author):' },
  nothingPending: { pt: 'Nada por decidir.', en: 'Nothing to decide.' },
  proposalsOne: {
    pt: '{n} proposta · devolver usa razões pré-escritas.',
    en: '{n} proposal · sending back uses pre-written reasons.',
  },
  proposalsMany: {
    pt: '{n} propostas · devolver usa razões pré-escritas.',
    en: '{n} proposals · sending back uses pre-written reasons.',
  },
} as const satisfies Textos;

export const adminExercicios = {
  title: { pt: 'Exercícios', en: 'Exercises' },
  newExercise: { pt: '+ Novo exercício', en: '+ New exercise' },
  nothingToApprove: { pt: 'Nada por aprovar.', en: 'Nothing to approve.' },
  toApproveOne: { pt: '{n} proposta por aprovar.', en: '{n} proposal to approve.' },
  toApproveMany: { pt: '{n} propostas por aprovar.', en: '{n} proposals to approve.' },
  rejectConfirm: { pt: 'Rejeitar «{nome}»?', en: 'Reject «{nome}»?' },
  foot: {
    pt: 'Criar um exercício abre uma proposta em «Por decidir»; aprova-a para ficar global (app e consola).',
    en: 'Creating an exercise opens a proposal under «To decide»; approve it to make it global (app and console).',
  },
} as const satisfies Textos;

export const adminExercicioCriar = {
  title: { pt: 'Novo exercício', en: 'New exercise' },
  missingName: { pt: 'Falta o nome', en: 'Name missing' },
  missingNameBody: { pt: 'Escreve o nome do exercício.', en: 'Enter the exercise name.' },
  createdTitle: { pt: 'Criado', en: 'Created' },
  createdBody: {
    pt: 'Entrou em «Por decidir» — aprova-o para ficar global.',
    en: 'It entered «To decide» — approve it to make it global.',
  },
  createFail: { pt: 'Falha ao criar.', en: 'Failed to create.' },
  name: { pt: 'Nome', en: 'Name' },
  namePlaceholder: { pt: 'ex.: Saída à bola em progressão', en: 'e.g. Progressive ball-out' },
  category: { pt: 'Categoria', en: 'Category' },
  ageGroups: { pt: 'Escalões', en: 'Age groups' },
  min: { pt: 'mín.', en: 'min.' },
  max: { pt: 'máx.', en: 'max.' },
  to: { pt: 'a', en: 'to' },
  instructions: { pt: 'Instruções / progressão', en: 'Instructions / progression' },
  instructionsPlaceholder: {
    pt: 'Descreve a execução, o material e a progressão…',
    en: 'Describe the execution, the equipment and the progression…',
  },
  creating: { pt: 'A criar…', en: 'Creating…' },
  create: { pt: 'Criar exercício', en: 'Create exercise' },
  foot: {
    pt: 'Entra em «Por decidir» como proposta; o admin aprova para ficar na biblioteca global (app e consola).',
    en: 'It goes to “To decide” as a proposal; the admin approves it to add it to the global library (app and console).',
  },
} as const satisfies Textos;
