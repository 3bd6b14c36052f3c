import { type Rota, rota, TODOS } from './rota';

/**
 * What other people do in parts of the service that have no screen here: a button of the start page, or the same
 * request sent by a test.
 */
export const ACOES: readonly Rota[] = [
  rota({
    metodo: 'GET',
    caminho: '/_dev/emails',
    quem: TODOS,
    faz: async ({ db, consulta }) => ({
      emails: await db.all('SELECT * FROM emails WHERE ? IN (para, ?) ORDER BY id DESC LIMIT 100', [
        consulta.get('para') ?? '',
        '',
      ]),
    }),
  }),
];
