/*
 * Checks what administrators read about the service: the record of guardians' consents, the
 * contact messages with their answers, the state of the system and its figures. The tests bring
 * about a change through the ordinary routes and then read the matching page again as alice. They
 * share one server and one clock, agora, which the first test moves on by several days, so later
 * expectations use its current value and not INICIO.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type {
  EstadoDoSistema,
  MensagemDeContacto,
  NumerosDoSistema,
  PreVisualizacaoDoCalendario,
  RegistoDeConsentimento,
} from '@/data/api';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

const DIA_MS = 86_400_000;
const INICIO = Date.parse('2026-03-02T10:00:00Z');
let agora = INICIO;
let c: Awaited<ReturnType<typeof cenario>>;
let alice: TelefoneDeTeste;
beforeAll(async () => {
  c = await cenario({ relogio: () => agora });
  alice = await c.daAmostra('alice', 'brenn');
});
afterAll(() => c.servidor.parar());

const ler = async <T>(caminho: string) => (await alice.pedir<T>('GET', `/admin/${caminho}`)).corpo;

test('a child’s consent is one line, with the days of request and answer, and at risk after a week without one', async () => {
  const crianca = await c.pessoa('bia', 'atleta');
  // Both requests concern the same child and the same guardian, which is why they have to end up
  // in a single line.
  const pedir = (caminho: string) =>
    crianca.pedir('POST', caminho, { atleta_id: `self-${crianca.id}`, guardian_email: 'mae@teste.test' });
  await pedir('/consents');
  await pedir('/consents/ranking');
  const linhas = async () =>
    (await ler<RegistoDeConsentimento[]>('consents')).filter(({ guardianEmail }) => guardianEmail === 'mae@teste.test');
  const responder = (genero: string, estado: string) =>
    c.acao('consentimentos', { atleta: String(crianca.id), genero, estado });

  // The limit is exact: after seven full days the consent isn't at risk yet, and one millisecond
  // more puts it there.
  agora += 7 * DIA_MS;
  expect(await linhas()).toMatchObject([{ status: 'pending', emRisco: false, grantedAt: null }]);
  agora += 1;
  expect(await linhas()).toMatchObject([{ status: 'pending', emRisco: true, allowApp: false }]);
  await responder('dados', 'aceite');
  await responder('ranking', 'aceite');
  // The request keeps the day on which it was made, while the answer carries the clock's present
  // value, a week and a millisecond later.
  expect(await linhas()).toMatchObject([
    {
      status: 'granted',
      emRisco: false,
      allowApp: true,
      allowRanking: true,
      requestedAt: new Date(INICIO).toISOString(),
      grantedAt: new Date(agora).toISOString(),
    },
  ]);
  await responder('dados', 'recusado');
  agora += DIA_MS;
  // Asking again after a refusal opens the consent anew, and the day of request becomes the new
  // one.
  await pedir('/consents');
  expect(await linhas()).toMatchObject([{ status: 'pending', requestedAt: new Date(agora).toISOString() }]);
});

test('an answer is mailed once and may be corrected; a deleted message can’t be answered', async () => {
  const lista = () => ler<MensagemDeContacto[]>('messages');
  const [primeira] = await lista();
  const caminho = `/admin/messages/${primeira?.id}`;
  const responder = async (reply: string) => (await alice.pedir('POST', `${caminho}/reply`, { reply })).estado;
  // An answer of nothing but a space is refused; the other is stored and mailed without the spaces
  // around it.
  expect([await responder(' '), await responder(' Podes. ')]).toEqual([422, 204]);
  // Its reply was lost, so it is sent again.
  expect([await responder('Podes.'), await responder('Já podes.')]).toEqual([204, 204]);
  expect((await lista())[0]).toMatchObject({ status: 'replied', reply: 'Já podes.' });
  // Three answers were accepted, but the repeated "Podes." must not have been mailed again, so
  // there are two mails.
  const recebidas = await c.servidor.db.all('SELECT texto FROM emails WHERE para = ? ORDER BY id', [
    primeira?.email ?? '',
  ]);
  expect(recebidas).toEqual([{ texto: 'Podes.' }, { texto: 'Já podes.' }]);
  expect((await alice.pedir('DELETE', caminho)).estado).toBe(204);
  expect([await responder('Tarde'), (await alice.pedir('DELETE', caminho)).estado]).toEqual([404, 404]);
});

test('the state tells only what is true, and the figures leave out what was deleted', async () => {
  const estado = () => ler<EstadoDoSistema>('status');
  // What the service has no value for is reported as null, not as zero or as an invented figure.
  expect(await estado()).toMatchObject({
    baseDados: { ok: true, latenciaMs: expect.any(Number) },
    email: { latenciaMs: null },
    importador: { ativo: false, ultimaSync: null },
    armazenamento: { usadoBytes: null, totalBytes: null },
    backup: null,
    versoes: { api: expect.stringMatching(/^\d+\.\d+/), consola: null, app: null },
  });

  const ana = await c.daAmostra('ana', 'brenn');
  const texto = await (await fetch(`http://127.0.0.1:${c.servidor.porta}/_dev/calendario.txt`)).text();
  const equipa = (await ana.pedir<{ teams: { id: number }[] }>('GET', '/teams')).corpo.teams[0]?.id;
  const calendario = `/teams/${equipa}/calendario`;
  // The preview stores the reading under a token; the import below sends that token back with the
  // chosen club instead of the text.
  const { token, clubes } = (
    await ana.pedir<PreVisualizacaoDoCalendario>('POST', `${calendario}/pre-visualizar`, { texto })
  ).corpo;
  // Takes the first club that the preview found and leaves out none of its games.
  const escolha = { token, clube_externo_id: Object.keys(clubes)[0], excluir: [] };
  // Read before the import, since the sample may already have games; the count afterwards must
  // grow by exactly the number created.
  const antesDeImportar = (await estado()).importador.jogos;
  const { criados } = (await ana.pedir<{ criados: number }>('POST', `${calendario}/importar`, escolha)).corpo;
  expect((await estado()).importador).toEqual({
    ativo: true,
    ultimaSync: new Date(agora).toISOString(),
    jogos: antesDeImportar + criados,
  });

  const numeros = () => ler<NumerosDoSistema>('stats');
  const antes = await numeros();
  const gil = await c.pessoa('gil', 'treinador');
  await gil.push({ atletas: [{ id: 'um', nome: 'Um' }], sessionInstances: [{ id: 's', status: 'planeada' }] });
  // The three figures that gil's data should raise are taken out; everything in resto has to stay
  // as it was.
  const { contas, atletas, treinos, ...resto } = antes;
  expect(await numeros()).toEqual({ ...resto, contas: contas + 1, atletas: atletas + 1, treinos: treinos + 1 });
  await alice.pedir('DELETE', `/admin/users/${gil.id}`);
  // With the account go its athlete and its session, so all the figures return to where they
  // started.
  expect(await numeros()).toEqual(antes);
});
