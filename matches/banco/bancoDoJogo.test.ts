import { expect, test } from 'vitest';
import { noCampo } from './campo.apoio';
import { minutosRepetidos, registados } from './criarVista';
import { quadroDoJogo } from './quadroDoJogo';

type Campo = Awaited<ReturnType<typeof noCampo>>;

const noServidor = ({ mundo, jogo }: Campo) =>
  mundo.servico.db.all('SELECT tipo FROM eventos_de_jogo WHERE jogo = ? AND NOT apagado', [jogo]);

async function comBanco(campo: Campo, equipa = campo.banco.ver().ficha?.jogo.team_id ?? 0) {
  const { jogosComBanco } = await import('./jogosComBanco');
  return (await campo.fazer(() => jogosComBanco(String(equipa)))).map(({ id, golos_casa }) => [id, golos_casa]);
}

test('a bench has one owner, and stays with the account that recorded', async () => {
  const campo = await noCampo();
  const { mundo, telefone, banco: doRui } = campo;
  const equipa = doRui.ver().ficha?.jogo.team_id;
  (await campo.abrir())();
  expect(campo.banco).toBe(doRui);

  mundo.rede.definir(telefone.processo, { cortado: 1 });
  // A goal tried out and undone leaves no score on a game still to come.
  await campo.fazer(() => doRui.registar('golo_sofrido', 0));
  const [tentado] = doRui.ver().fila.map(({ cop }) => cop);
  await campo.fazer(() => doRui.desfazer({ client_op_id: tentado ?? '' }));
  expect(await comBanco(campo)).toEqual([[campo.jogo, null]]);

  await campo.fazer(() => doRui.registar('golo_sofrido', 0));
  expect([await comBanco(campo), await comBanco(campo, 999)]).toEqual([[[campo.jogo, 1]], []]);
  // His assistant, who may record this game too, signs in while Rui's bench is still open.
  await campo.entrar('sergio');
  mundo.rede.acalmar();
  await campo.fazer(doRui.andar);
  await mundo.relogio.correr(60_000);
  expect([await noServidor(campo), await comBanco(campo, equipa)]).toEqual([[], []]);
  const fechar = await campo.abrir();
  expect(campo.banco.ver().fila).toEqual([]);
  fechar();

  await campo.entrar('rui');
  await campo.abrir();
  await mundo.relogio.correr(60_000);
  expect(await noServidor(campo)).toEqual([{ tipo: 'golo_sofrido' }]);
});

test.each([
  ['fills a gap', null, 60],
  ['gives way to one that another phone has set', 70, 70],
])('a length that waited %s', async (_caso, doOutro, esperada) => {
  const { mundo, telefone, jogo, banco, fazer } = await noCampo();
  const mudar = 'UPDATE jogos SET escalao = NULL, duracao_min = ? WHERE id = ?';
  await mundo.servico.db.run(mudar, [null, jogo]);
  await fazer(() => void banco.carregar());
  await mundo.relogio.correr(5000);
  expect(banco.ver().ficha?.duracao).toBeNull();
  mundo.rede.definir(telefone.processo, { cortado: 1 });
  await fazer(() => void banco.definirDuracao(60));
  await mundo.relogio.correr(60_000);
  expect(banco.ver().fila).toMatchObject([{ op: 'duracao', minutos: 60 }]);

  await mundo.servico.db.run(mudar, [doOutro, jogo]);
  mundo.rede.acalmar();
  await mundo.relogio.correr(60_000);
  expect(banco.ver()).toMatchObject({ fila: [], ficha: { duracao: esperada } });
});

const MINUTO = 60_000;

test.each([
  ['a substitute of half-time who soon goes off', 80, 42.3, 1.5, [9, 14, 13], [43, 0, 37]],
  ['a goalkeeper who rests until just after half-time', 50, 27.5, 1.2, [1, 14, 1], [50, 0, 50]],
] as const)('added time mixes up nobody: %s', async (_caso, duracao, primeira, segunda, trocas, minutos) => {
  const campo = await noCampo();
  const { banco, fazer, mundo, jogo } = campo;
  await mundo.servico.db.run('UPDATE jogos SET duracao_min = ? WHERE id = ?', [duracao, jogo]);
  const linha = (n: number) => banco.ver().ficha?.convocatoria.find(({ numero }) => numero === n);
  const trocar = (sai: number, entra: number) =>
    fazer(() => banco.registar('substituicao', 0, linha(sai)?.atleta_id, linha(entra)?.atleta_id));

  await fazer(banco.andar);
  await mundo.relogio.correr(primeira * MINUTO);
  await fazer(banco.pausar);
  await trocar(trocas[0], trocas[1]);
  await fazer(banco.segundaParte);
  await fazer(banco.andar);
  await mundo.relogio.correr(segunda * MINUTO);
  await trocar(trocas[1], trocas[2]);
  await mundo.relogio.correr(15 * MINUTO);
  await fazer(() => banco.registar('golo_sofrido', 0));
  await mundo.relogio.correr(MINUTO);

  const { ficha, fila } = banco.ver();
  const emCampo = ficha && quadroDoJogo(ficha, fila).emCampo.map(({ numero }) => numero);
  expect(emCampo).toHaveLength(11);
  expect([emCampo?.includes(trocas[1]), emCampo?.includes(trocas[2])]).toEqual([false, true]);
  await fazer(() => banco.fechar(duracao));
  expect(trocas.map((n) => linha(n)?.minutos)).toEqual(minutos);
  expect([linha(1)?.golos_sofridos, linha(14)?.golos_sofridos ?? 0]).toEqual([1, 0]);
});

test.each([
  ['one phone, where the next change is set back', 'rui', -1],
  ['the phone of an assistant who is still in the first half', 'sergio', 0],
])('whoever came on at half-time and goes off at once played nothing: told on %s', async (_c, quem, acerto) => {
  const campo = await noCampo();
  const { mundo, banco, fazer } = campo;
  const doIntervalo = quem === 'rui' ? campo : await campo.aoLado(quem);
  const linha = (n: number) => banco.ver().ficha?.convocatoria.find(({ numero }) => numero === n);
  const trocar = ({ banco }: Pick<typeof campo, 'banco'>, sai: number, entra: number, acerto = 0) =>
    banco.registar('substituicao', acerto, linha(sai)?.atleta_id, linha(entra)?.atleta_id);

  await fazer(banco.andar);
  if (doIntervalo !== campo) await doIntervalo.fazer(() => doIntervalo.banco.andar());
  await mundo.relogio.correr(42.3 * MINUTO);
  await fazer(banco.pausar);
  if (doIntervalo !== campo) await fazer(banco.segundaParte);
  await doIntervalo.fazer(() => trocar(doIntervalo, 9, 14));
  await mundo.relogio.correr(10 * MINUTO);
  if (doIntervalo === campo) await fazer(banco.segundaParte);
  await fazer(banco.andar);
  await mundo.relogio.correr(1.5 * MINUTO);
  await fazer(() => trocar(campo, 14, 13, acerto));
  await mundo.relogio.correr(MINUTO);

  const { ficha, fila } = banco.ver();
  expect(ficha && quadroDoJogo(ficha, fila).emCampo).toHaveLength(11);
  await fazer(() => banco.fechar(80));
  expect([9, 14, 13].map((n) => linha(n)?.minutos)).toEqual([43, 0, 37]);
});

test.each(['list', 'bench'])('a game that the %s finds deleted leaves no name and is not offered', async (onde) => {
  const campo = await noCampo();
  const { mundo, telefone, jogo } = campo;
  const equipa = String(campo.banco.ver().ficha?.jogo.team_id);
  const { largarBancosSemJogo } = await import('./largarBancos');
  await campo.fazer(() => largarBancosSemJogo(equipa, [{ id: jogo }]));
  await campo.fazer(() => largarBancosSemJogo('999', []));
  expect(await comBanco(campo, Number(equipa))).toHaveLength(1);

  await mundo.servico.db.run('DELETE FROM jogos WHERE id = ?', [jogo]);
  await campo.fazer(() => (onde === 'list' ? largarBancosSemJogo(equipa, []) : campo.banco.carregar()));
  await mundo.relogio.correr(1000);
  expect(await comBanco(campo, Number(equipa))).toEqual([]);
  expect(await campo.fazer(() => telefone.app.store.getSetting(`banco:${jogo}`))).not.toContain('Lara');
});

test.each(['open', 'only stored'])('an athlete who leaves loses the name in a bench that is %s', async (caso) => {
  const campo = await noCampo();
  const { mundo, telefone } = campo;
  const lara = campo.banco.ver().ficha?.convocatoria.find(({ numero }) => numero === 9)?.atleta_id ?? '';
  // The server's warning about a player who is not on the pitch names her too.
  await campo.fazer(() => campo.banco.registar('vermelho', 1, lara));
  await campo.fazer(() => campo.banco.registar('golo', 2, lara));
  await mundo.relogio.correr(5000);
  expect(campo.banco.ver().ficha?.avisos?.join()).toContain('Lara');

  if (caso === 'open') {
    mundo.rede.definir(telefone.processo, { demoraMs: 8000 });
    await campo.fazer(() => void campo.banco.carregar());
  } else {
    await telefone.matar();
    await telefone.ligar();
  }
  mundo.rede.definir(telefone.processo, { cortado: 1 });
  await campo.fazer(() => telefone.app.store.deleteAtleta(lara));
  await mundo.relogio.correr(60_000);

  const guardado = await campo.fazer(() => telefone.app.store.getSetting(`banco:${campo.jogo}`));
  expect(guardado).toContain('Alice Fontes');
  expect(guardado).not.toContain('Lara');
  await campo.abrir();
  expect(JSON.stringify(campo.banco.ver())).not.toContain('Lara');
  expect(campo.banco.ver().ficha?.eventos).toHaveLength(2);
});

test("an assistant's bench loses the name of who leaves the team, and all names with the role", async () => {
  const campo = await noCampo();
  const { mundo, telefone, jogo } = campo;
  const { api, store } = telefone.app;
  const { buscarEquipa } = await import('@/athletes/equipa/leituras');
  await campo.entrar('sergio');
  const fechar = await campo.abrir();
  await mundo.relogio.correr(5000);
  fechar();
  const { ficha } = campo.banco.ver();
  const lara = ficha?.convocatoria.find(({ numero }) => numero === 9)?.atleta_id ?? '';
  await campo.fazer(() => campo.banco.registar('golo', 0, lara));

  async function depoisDe(sql: string, ...valores: string[]) {
    await mundo.servico.db.run(sql, valores);
    await campo.fazer(async () => {
      await buscarEquipa((await api.getAuth())?.token ?? '', String(ficha?.jogo.team_id)).catch(() => {});
      // What the bench holds in memory is written back at its next change.
      campo.banco.andar();
    });
    await mundo.relogio.correr(1000);
    const guardado = await campo.fazer(() => store.getSetting(`banco:${jogo}`));
    return ['Lara Coutinho', 'Alice Fontes', '"tipo":"golo"'].map((texto) => guardado?.includes(texto));
  }
  expect(await depoisDe('DELETE FROM membros WHERE atleta = ?', lara)).toEqual([false, true, true]);
  expect(await depoisDe('DELETE FROM adjuntos')).toEqual([false, false, true]);
});

type Passo = (campo: { rui: Campo; sergio: Awaited<ReturnType<Campo['aoLado']>> }) => void;
const semRede: Passo = ({ rui, sergio }) => rui.mundo.rede.definir(sergio.telefone.processo, { cortado: 1 });
const semResposta: Passo = ({ rui, sergio }) => rui.mundo.rede.definir(sergio.telefone.processo, { perdido: 1 });
const comRede: Passo = ({ rui }) => rui.mundo.rede.acalmar();

test.each<[string, number[], Passo, Passo]>([
  ['at once', [10], comRede, comRede],
  ['at once, without network', [10], comRede, semRede],
  ['at once, with the answer lost', [10], comRede, semResposta],
  ['once the network is back', [10], semRede, comRede],
  ['for each of two', [9, 11], semRede, comRede],
])(
  "a tap that counts as the other coach's record is told %s; tapped again it counts",
  async (_c, ditos, antes, depois) => {
    const rui = await noCampo();
    const sergio = await rui.aoLado('sergio');
    const { relogio } = rui.mundo;
    const sofrer = (quem: Pick<Campo, 'fazer' | 'banco'>) => quem.fazer(() => quem.banco.registar('golo_sofrido', 0));
    const golos = ({ banco }: Pick<Campo, 'banco'>) => registados(banco.ver()).length;
    await rui.fazer(rui.banco.andar);
    await sergio.fazer(sergio.banco.andar);
    await relogio.correr(8 * MINUTO);
    antes({ rui, sergio });
    for (const [i, minuto] of ditos.entries()) {
      await relogio.correr((minuto - (ditos[i - 1] ?? 8.5)) * MINUTO);
      await sofrer(rui);
    }
    await relogio.correr(MINUTO);
    depois({ rui, sergio });
    for (const minuto of ditos) {
      await sofrer(sergio);
      await relogio.correr(20_000);
      expect([minutosRepetidos(sergio.banco.ver()), golos(sergio)]).toEqual([[minuto], ditos.length]);
    }

    await sofrer(sergio);
    const todos = ditos.length + 1;
    expect([minutosRepetidos(sergio.banco.ver()), golos(sergio)]).toEqual([[], todos]);
    comRede({ rui, sergio });
    await relogio.correr(MINUTO);
    expect([minutosRepetidos(sergio.banco.ver()), golos(sergio), golos(rui)]).toEqual([[], todos, todos]);
    expect(sergio.banco.ver().fila).toEqual([]);
  },
);

test('without network an undo takes back only what this phone told: the same from another coach stands', async () => {
  const rui = await noCampo();
  const { mundo } = rui;
  const sergio = await rui.aoLado('sergio');
  const golos = ({ banco }: Pick<Campo, 'banco'>) => banco.ver().ficha?.eventos.map(({ minuto }) => minuto);
  await rui.fazer(rui.banco.andar);
  await sergio.fazer(sergio.banco.andar);
  await mundo.relogio.correr(11.5 * MINUTO);
  mundo.rede.definir(sergio.telefone.processo, { cortado: 1 });
  await rui.fazer(() => rui.banco.registar('golo_sofrido', 0));
  await sergio.fazer(() => sergio.banco.registar('golo_sofrido', 0));
  await mundo.relogio.correr(MINUTO);
  const [dito] = sergio.banco.ver().fila;
  await sergio.fazer(() => sergio.banco.desfazer({ client_op_id: dito?.cop ?? '' }));
  // Told again, it is still the same.
  await sergio.fazer(() => sergio.banco.registar('golo_sofrido', -2));
  mundo.rede.acalmar();
  await mundo.relogio.correr(MINUTO);
  expect([golos(rui), golos(sergio), sergio.banco.ver().fila]).toEqual([[12], [12], []]);
});
