import { CONTA, rota } from './http/rota';

/** What the homes ask of features that don't exist yet: the answer of an account that has nothing there. */
const VAZIAS = {
  '/me/jogos': { jogos: [] },
  '/me/fisio-planos': { planos: [] },
  '/me/clubes': { clubes: [] },
  '/me/consentimentos': { consentimentos: [] },
  '/me/documentos': { atletas: [] },
  '/me/quotas': { atletas: [] },
  '/escolar': { atletas: [] },
  '/coach/estado-clinico': { estados: [] },
};

export const POR_CONSTRUIR = Object.entries(VAZIAS).map(([caminho, resposta]) =>
  rota({ metodo: 'GET', caminho, quem: CONTA, faz: () => resposta }),
);
