import { CONTA, rota } from './rota';

/** What the homes ask of features that don't exist yet: the answer of an account that has nothing there. */
const VAZIAS = {
  '/me/convocatorias': { convocatorias: [] },
  '/me/jogos': { jogos: [] },
  '/me/fisio-planos': { planos: [] },
  '/me/clubes': { clubes: [] },
  '/me/consentimentos': { consentimentos: [] },
  '/me/documentos': { documentos: [] },
  '/me/quotas': { quotas: [] },
  '/escolar': { atletas: [] },
  '/guardian/convocatoria': { convocatoria: null },
  '/guardian/sugestoes': { sugestoes: [] },
  '/coach/estado-clinico': { estados: [] },
};

export const POR_CONSTRUIR = Object.entries(VAZIAS).map(([caminho, resposta]) =>
  rota({ metodo: 'GET', caminho, quem: CONTA, faz: () => resposta }),
);
