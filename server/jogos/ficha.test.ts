import { expect, test } from 'vitest';
import type { CargaSemanal, Convocatoria, DadosDaFicha, JogoDoAtleta } from '@/data/api';
import type { Autor } from '../http/rota';
import { atualizarJogo } from './atualizarJogo';
import { hoje, jogoNovo } from './jogos.apoio';

test('an event is applied once, also after it was deleted, and a repeat gets the sheet of now', async () => {
  const { pedir, registar } = await jogoNovo();
  const golo = () => pedir('POST', '/eventos', { tipo: 'golo', minuto: 3, client_op_id: 'repetido' });
  const [primeiro] = (await golo()).corpo.eventos;
  await registar(9, 'golo_sofrido');
  expect((await golo()).corpo).toMatchObject({ jogo: { golos_casa: 1, golos_fora: 1 }, eventos: [primeiro, {}] });

  const apagar = async () => (await pedir('DELETE', `/eventos/${primeiro?.id}`)).estado;
  expect([await apagar(), await apagar()]).toEqual([200, 404]);
  expect((await golo()).corpo).toMatchObject({ jogo: { golos_casa: 1, golos_fora: 0 }, eventos: [{ minuto: 9 }] });
});

test('only a malformed event or an athlete without a line is refused, and only a goal writes the score', async () => {
  const { db, ids, convocar, registar, pedir, ficha } = await jogoNovo();
  await convocar([ids.enzo], [ids.daniela]);
  const recusados = [
    await registar(-1, 'golo'),
    await registar(1.5, 'golo'),
    await registar(1, 'amarelo'),
    await registar(1, 'substituicao', ids.enzo),
    await registar(1, 'golo', ids.enzo, ids.gaspar),
    await registar(1, 'golo', ids.enzo, ids.enzo),
    await registar(1, 'substituicao', ids.enzo, ids.enzo),
    await registar(151, 'golo'),
    await pedir('POST', '/eventos', { tipo: 'canto', minuto: 1, client_op_id: 'x' }),
  ];
  expect(recusados.map(({ estado }) => estado)).toEqual(Array(9).fill(422));

  await pedir('PATCH', '', { golos_casa: 4, golos_fora: 5, duracao_min: 60 });
  const { jogo, eventos, avisos } = (await registar(150, 'amarelo', ids.daniela)).corpo;
  expect([jogo.golos_casa, jogo.golos_fora, avisos?.length]).toEqual([4, 5, 1]);
  const corrigir = async (tipo: string) => {
    const { jogo } = (await pedir('PATCH', `/eventos/${eventos[0]?.id}`, { tipo, minuto: 4, atleta_id: ids.enzo }))
      .corpo;
    return `${jogo.golos_casa}-${jogo.golos_fora}`;
  };
  expect([await corrigir('autogolo'), await corrigir('defesa'), await corrigir('golo')]).toEqual(['1-0', '4-5', '0-1']);
  // A calendar moves the game to our ground.
  expect(await atualizarJogo({ db } as Autor, (await ficha()).jogo, { em_casa: true })).toMatchObject({
    golos_casa: 1,
    golos_fora: 0,
  });
});

test('a line-up gives each starter who is called up one place of the system', async () => {
  const { ids, convocar, onze, pedir } = await jogoNovo();
  const { enzo, daniela, gaspar } = ids;
  await convocar([enzo, daniela], [gaspar]);
  const em = (atleta_id: string, slot: number) => ({ atleta_id, slot });
  for (const errado of [
    { titulares: [em(enzo, 0), em(daniela, 0)] },
    { titulares: [em(enzo, 0), em(enzo, 1)] },
    { titulares: [em(enzo, 5)] },
    { titulares: [em(gaspar, 0)] },
    { titulares: [em(enzo, 0)], capitao_id: daniela },
    { titulares: [], sistema: 'losango' },
  ]) {
    expect((await pedir('PUT', '/onze', { sistema: '2-2', ...errado })).estado, JSON.stringify(errado)).toBe(422);
  }
  await onze(enzo, daniela);
  expect((await onze(daniela)).corpo).toMatchObject({
    jogo: { sistema: '2-2' },
    convocatoria: [{ titular: true, slot: 0, capitao: true }, { titular: false, slot: null, capitao: false }, {}],
  });
});

test.each([
  ['somebody else takes it', '2-2', 3],
  ['the new system lacks it', '3', 0],
])('a starter whose link has ended keeps the place until %s', async (_, sistema, slot) => {
  const { c, db, ids, convocar, onze, pedir } = await jogoNovo();
  const { ines, enzo, daniela, gaspar } = ids;
  await convocar([ines, enzo, daniela, gaspar]);
  await onze(enzo, daniela, gaspar, ines);
  await db.run('UPDATE convocados SET capitao = (atleta = ?)', [ines]);
  await c.acao('ligacoes', { atleta: 'ines', treinador: 'ana', estado: 'terminada' });
  const guardar = async (sistema: string, slot: number) => {
    await pedir('PUT', '/onze', { sistema, titulares: [{ atleta_id: enzo, slot }] });
    return db.first('SELECT slot, capitao FROM convocados WHERE atleta = ? ORDER BY jogo DESC', [ines]);
  };
  expect(await guardar('2-2', 0)).toEqual({ slot: 3, capitao: 1 });
  expect(await guardar(sistema, slot)).toEqual({ slot: null, capitao: 0 });
});

test('closing ends the call-up and gives minutes, figures and load; every correction rewrites them', async () => {
  const { como, ids, id, novo, convocar, onze, registar, pedir, linha } = await jogoNovo();
  const { ines, enzo, daniela } = ids;
  const dela = await como('ines');
  async function vista() {
    const { jogos } = (await dela.pedir<{ jogos: JogoDoAtleta[] }>('GET', '/me/jogos')).corpo;
    const { carga } = (await dela.pedir<{ carga: CargaSemanal }>('GET', `/atletas/${ines}/carga?dia=${hoje()}`)).corpo;
    const { convocatorias } = (await dela.pedir<{ convocatorias: Convocatoria[] }>('GET', '/me/convocatorias')).corpo;
    const naHome = convocatorias.some(({ jogo }) => jogo.adversario === novo.adversario);
    return { ...jogos.find(({ jogo_id }) => jogo_id === id), carga: carga.jogos.minutos, naHome };
  }
  await convocar([ines, enzo, daniela]);
  await onze(ines);
  await registar(10, 'defesa', ines);
  const { eventos, contas } = (await registar(30, 'substituicao', ines, enzo)).corpo;
  expect(contas).toMatchObject({ [ines]: { intervalos: [[0, 30]], defesas: 1 }, [enzo]: { intervalos: [[30, null]] } });
  expect(await vista()).toMatchObject({ minutos: null, estatisticas: null, golos_casa: null, carga: 0, naHome: true });

  await pedir('POST', '/ficha/fechar', { duracao_min: 60 });
  await pedir('POST', '/ficha/fechar', { duracao_min: 60 });
  expect(await vista()).toMatchObject({
    minutos: 30,
    parte: '1a',
    golos_sofridos: 0,
    golos_casa: 0,
    golos_fora: 0,
    carga: 30,
    naHome: false,
    estatisticas: { defesas: 1 },
  });
  expect(await linha(daniela)).toMatchObject({ minutos: 0, golos_sofridos: null });

  const golo = (await registar(40, 'golo_sofrido')).corpo.eventos.at(-1)?.id;
  expect(await linha(enzo)).toMatchObject({ minutos: 30, golos_sofridos: 1 });
  await pedir('DELETE', `/eventos/${eventos[1]?.id}`);
  expect(await vista()).toMatchObject({ minutos: 60, parte: 'todo', golos_sofridos: 1, golos_casa: 1, carga: 60 });
  expect(await linha(enzo)).toMatchObject({ minutos: 0, golos_sofridos: null });
  await pedir('PATCH', '', { duracao_min: 50 });
  expect((await pedir('PATCH', '', { duracao_min: null })).estado).toBe(422);
  expect(await vista()).toMatchObject({ minutos: 50, carga: 50 });
  const escritos = [
    await pedir('PATCH', '', { golos_casa: 3 }),
    await pedir('POST', '/minutos', { minutos: [{ atleta_id: ines, minutos: 5 }] }),
  ];
  for (const recusado of escritos) {
    expect(recusado).toMatchObject({ estado: 422, corpo: { message: expect.stringContaining('na ficha de jogo') } });
  }
  await onze(enzo);
  await pedir('DELETE', `/eventos/${golo}`);
  expect(await vista()).toMatchObject({
    minutos: 0,
    titular: false,
    golos_sofridos: null,
    carga: 0,
    golos_casa: 0,
    golos_fora: 0,
  });
});

test('a record of the bench finds its minute among the others; what is typed on the sheet stays where it was put', async () => {
  const { ids, convocar, onze, registar, pedir } = await jogoNovo();
  const { ines, enzo, daniela } = ids;
  await convocar([ines, enzo, daniela]);
  await onze(ines);
  const minutos = async (resposta: ReturnType<typeof registar>) =>
    (await resposta).corpo.eventos.map(({ minuto }) => minuto);
  await registar(32, 'vermelho', enzo);
  // This substitution comes late, from a phone without network. Enzo came on before his card, which moves up behind it.
  expect(await minutos(registar(33, 'substituicao', ines, enzo))).toEqual([34, 33]);
  const daFicha = { tipo: 'substituicao', atleta_id: enzo, atleta2_id: daniela, de_penalti: false };
  const escrita = pedir('POST', '/eventos', { ...daFicha, minuto: 31, client_op_id: 'da-ficha' });
  expect(await minutos(escrita)).toEqual([34, 33, 31]);
});

test('what two coaches tell is one event, which either finds; what one of them tells twice is two', async () => {
  const { ids, convocar, onze, como, equipa, jogo, ana: dela } = await jogoNovo();
  const { ines, enzo, daniela, gaspar } = ids;
  await convocar([ines, enzo, daniela, gaspar]);
  await onze(ines, enzo);
  const sergio = await como('sergio');
  const codigo = (await sergio.pedir<{ coach_code: string }>('GET', '/coach/code')).corpo.coach_code;
  await dela.pedir('POST', `${equipa}/staff`, { codigo });
  /** "12 golo enzo" */
  const dizer =
    (telefone: typeof sergio, quem: string) =>
    async (texto: string, vez = '', resto = {}) => {
      const [minuto, tipo, ...nomes] = texto.split(' ');
      const [atleta_id, atleta2_id] = nomes.map((nome) => ids[nome as keyof typeof ids]);
      const evento = {
        minuto: Number(minuto),
        tipo,
        atleta_id,
        atleta2_id,
        client_op_id: quem + texto + vez,
        ...resto,
      };
      return (await telefone.pedir<DadosDaFicha>('POST', `${jogo}/eventos`, evento)).corpo.eventos;
    };
  const ana = dizer(dela, 'ana ');
  const dele = dizer(sergio, 'sergio ');

  await ana('10 amarelo enzo');
  const [cartao, ...mais] = await dele('13 amarelo enzo');
  expect([cartao, mais]).toMatchObject([{ minuto: 10, client_op_id: 'sergio 13 amarelo enzo', de_outro: false }, []]);
  expect(await ana('11 golo enzo')).toMatchObject([{ client_op_id: 'ana 10 amarelo enzo' }, {}]);
  expect(await dele('10 golo enzo ines')).toMatchObject([{}, { minuto: 11, atleta2_id: ines }]);
  // A second yellow card in one minute, as for protest.
  expect(await ana('10 amarelo enzo', 'outra vez')).toHaveLength(3);
  expect(await dele('15 golo enzo')).toHaveLength(4);

  // Whichever coach undoes the card does so for both, and no repeat brings it back.
  expect((await sergio.pedir('DELETE', `${jogo}/eventos/${cartao?.id}`)).estado).toBe(200);
  expect(await ana('10 amarelo enzo')).toHaveLength(3);
  expect(await dele('13 amarelo enzo')).toHaveLength(3);

  // An undo sent before he heard of hers takes nothing from her, and his first try, which arrives late, tells nothing.
  const sofrido = (await ana('20 golo_sofrido')).at(-1);
  for (const desfeito of [true, false]) {
    expect((await dele('20 golo_sofrido', '', { desfeito })).at(-1)).toEqual({ ...sofrido, de_outro: true });
  }
  expect((await dele('21 golo_sofrido')).at(-1)).toMatchObject({ id: sofrido?.id, tambem_de_outro: true });
  await sergio.pedir('DELETE', `${jogo}/eventos/${sofrido?.id}`);

  // Two substitutions at once, which the two coaches pair differently.
  await ana('30 substituicao ines daniela');
  await ana('30 substituicao enzo gaspar');
  await dele('30 substituicao ines gaspar');
  expect(await dele('30 substituicao enzo daniela')).toHaveLength(5);
  // What he types on the sheet is always a new event, since there he sees what exists already.
  expect(await dele('31 substituicao ines daniela', '', { de_penalti: false })).toHaveLength(6);
});

test('closing a sheet without a line-up keeps the minutes, the goals conceded and the score that were typed', async () => {
  const { ids, convocar, pedir, registar, ficha, linha } = await jogoNovo();
  const { ines, enzo } = ids;
  await convocar([ines, enzo]);
  await pedir('PATCH', '', { golos_casa: 2, golos_fora: 1 });
  await pedir('POST', '/minutos', { minutos: [{ atleta_id: ines, minutos: 40, golos_sofridos: 2 }] });
  const golo = (await registar(12, 'golo', enzo)).corpo.eventos[0]?.id;
  await pedir('POST', '/ficha/fechar', { duracao_min: 60 });
  await pedir('DELETE', `/eventos/${golo}`);
  const { jogo, contas } = await ficha();
  expect([jogo.golos_casa, jogo.golos_fora, contas?.[ines]?.minutos]).toEqual([2, 1, 40]);
  expect(await linha(ines)).toMatchObject({ minutos: 40, golos_sofridos: 2 });
  // Leaving somebody with minutes out of the call-up can only be a wrong tap.
  expect((await convocar([enzo])).estado).toBe(422);
  expect((await convocar([enzo], [ines])).estado).toBe(422);
  expect((await convocar([ines])).estado).toBe(200);
});

test('a sheet closes from the day of the match on, and the match stays on a day that has come', async () => {
  const { pedir } = await jogoNovo();
  const fechar = async () => (await pedir('POST', '/ficha/fechar', { duracao_min: 60 })).estado;
  const mudarPara = async (data: string) => (await pedir('PATCH', '', { data })).estado;
  await mudarPara(hoje(1));
  expect(await fechar()).toBe(422);
  await mudarPara(hoje());
  expect([await fechar(), await mudarPara(hoje(1)), await mudarPara(hoje(-1))]).toEqual([200, 422, 200]);
});

test('nothing impossible happens in the sample games', async () => {
  const { db, como } = await jogoNovo();
  const rui = await como('rui');
  const fechados = await db.all<{ id: number }>('SELECT id FROM jogos WHERE ficha_fechada_em IS NOT NULL');
  expect(fechados).not.toEqual([]);
  for (const { id } of fechados) expect((await rui.pedir('GET', `/jogos/${id}/ficha`)).corpo.avisos).toEqual([]);
});
