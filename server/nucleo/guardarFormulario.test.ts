/*
 * Sends four kinds of form about the same athlete through the server and reads each list back, to
 * see which sendings replace a row and which add one. Each case gives the sender, a function that
 * builds the request around a text, and where that text is found again.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
/**
 * Filled in `beforeAll`, but the table of cases is built before that runs. A case therefore can't
 * hold the id: the school path carries `ATLETA`, replaced on sending, and the reading paths get
 * the id appended.
 */
let tomas = '';
beforeAll(async () => {
  c = await cenario();
  tomas = `self-${(await c.daAmostra('tomas')).id}`;
});
afterAll(() => c.servidor.parar());

const item = { nome: 'Prancha', categoria: 'forca', series: 3, repeticoes: '10', execucao: null, minutos: 8 };

test.each([
  {
    oQue: 'a plan',
    quem: 'filipa',
    enviar: (titulo: string) => [
      '/fisio/planos',
      { titulo, inicio: '2026-01-05', itens: [{ ...item, intensidade: 'media' }] },
    ],
    ler: ['/fisio/planos?atleta_id=', 'planos', 'titulo'],
  },
  {
    oQue: 'a note',
    quem: 'filipa',
    enviar: (nota: string) => ['/fisio/notas', { nota, resumo: null }],
    ler: ['/fisio/notas?atleta_id=', 'notas', 'nota'],
  },
  {
    oQue: 'a school test',
    quem: 'olga',
    enviar: (disciplina: string) => [
      '/escolar/ATLETA/testes',
      { disciplina, data: '2026-01-05', nota: null, nota_max: 20 },
    ],
    ler: ['/escolar/', 'testes', 'disciplina'],
  },
  {
    oQue: 'a share link',
    quem: 'olga',
    enviar: (destinatario: string) => ['/guardian/partilhas', { destinatario, escopo: ['postura'], dias: 7 }],
    ler: ['/guardian/partilhas?atleta_id=', 'partilhas', 'destinatario'],
  },
] as const)(
  '$oQue that is corrected and sent again takes the place of the first; another form adds one',
  async (caso) => {
    const telefone: TelefoneDeTeste = await c.daAmostra(caso.quem);
    const enviar = async (texto: string, client_op_id?: string) => {
      const [caminho, corpo] = caso.enviar(texto);
      const todo = { ...(corpo as object), atleta_id: tomas, client_op_id };
      expect((await telefone.pedir('POST', (caminho as string).replace('ATLETA', tomas), todo)).estado).toBeLessThan(
        300,
      );
    };
    const [caminho, lista, campo] = caso.ler;
    // The sample people may have rows of their own, so only texts that start with "Novo" count.
    // Sorting makes the result independent of the order in which the server lists them.
    const lidos = async () => {
      const { corpo } = await telefone.pedir<Record<string, Record<string, unknown>[]>>('GET', caminho + tomas);
      return corpo[lista]
        ?.map((linha) => String(linha[campo]))
        .filter((texto) => texto.startsWith('Novo'))
        .sort();
    };
    // Same id twice: the second text overwrites the first row. Ids are looked up by account and
    // Olga sends two of the forms, so the case's name in the id keeps them apart.
    await enviar('Novo com ero', `${caso.oQue} 1`);
    await enviar('Novo com erro', `${caso.oQue} 1`);
    expect(await lidos()).toEqual(['Novo com erro']);
    await enviar('Novo outro', `${caso.oQue} 2`);
    // Without an id only an equal row would count as the same one. This text differs from the
    // others, so it adds a third row.
    await enviar('Novo de um telefone antigo');
    expect(await lidos()).toEqual(['Novo com erro', 'Novo de um telefone antigo', 'Novo outro']);
  },
);
