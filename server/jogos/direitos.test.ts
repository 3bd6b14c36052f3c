import { expect, test } from 'vitest';
import type { ConvocatoriaDoJogo, JogoDoAtleta } from '@/data/api';
import { FAMILIAS } from '../familias';
import { apagarConta } from '../nucleo/apagarOuFundir';
import { type Conta, contaDe } from '../nucleo/conta';
import { jogoNovo } from './jogos.apoio';

const TREINADORES = 'ana sergio';
const PESSOAL = 'ana sergio sonia jorge';

test('who may do what with a game, and which refusals let the bench keep its records', async () => {
  const { como, ana, ids, equipa, jogo, novo, convocar } = await jogoNovo();
  const nomes = `${PESSOAL} rui otavio filipa alice ines helena tomas vasco`.split(' ');
  const pessoas = await Promise.all(nomes.map(async (nome) => ({ nome, telefone: await como(nome) })));
  const codigo = (await (await como('sergio')).pedir('GET', '/coach/code')).corpo.coach_code;
  await ana.pedir('POST', `${equipa}/staff`, { codigo });
  await convocar([ids.ines, ids.enzo]);

  const evento = { tipo: 'golo', minuto: 1 };
  const atletas = [{ atleta_id: ids.ines, estado: 'convocado' }];
  const tabela: [quem: string, metodo: string, caminho: string, corpo?: object][] = [
    [PESSOAL, 'GET', `${equipa}/jogos`],
    [PESSOAL, 'POST', `${equipa}/jogos`, novo],
    [PESSOAL, 'PATCH', jogo, { duracao_min: 60 }],
    [`${PESSOAL} ines helena`, 'GET', `${jogo}/convocatoria`],
    ['ana sergio sonia', 'PUT', `${jogo}/convocatoria`, { atletas }],
    ['ines helena', 'POST', `${jogo}/convocatoria/resposta`, { atleta_id: ids.ines, resposta: 'confirmado' }],
    ['', 'POST', `${jogo}/convocatoria/resposta`, { atleta_id: ids.enzo, resposta: 'confirmado' }],
    ['helena', 'GET', `/guardian/jogos?atleta_id=${ids.ines}`],
    ['helena', 'GET', `/guardian/convocatoria?atleta_id=${ids.ines}`],
    [TREINADORES, 'PATCH', jogo, { golos_casa: null }],
    [TREINADORES, 'POST', `${jogo}/minutos`, { minutos: [] }],
    [TREINADORES, 'GET', `${jogo}/ficha`],
    [TREINADORES, 'PATCH', `${jogo}/linhas`, { linhas: [] }],
    [TREINADORES, 'PUT', `${jogo}/onze`, { sistema: '3', titulares: [] }],
    [TREINADORES, 'POST', `${jogo}/eventos`, { ...evento, client_op_id: 'um' }],
    [TREINADORES, 'PATCH', `${jogo}/eventos/1`, evento],
    [TREINADORES, 'DELETE', `${jogo}/eventos/1`],
    [TREINADORES, 'POST', `${jogo}/convocatoria/lembrete`],
    [TREINADORES, 'GET', `${equipa}/assiduidade`],
    [TREINADORES, 'POST', `${jogo}/ficha/fechar`, { duracao_min: 60 }],
  ];
  for (const [quem, metodo, caminho, corpo] of tabela) {
    const podem: string[] = [];
    for (const { nome, telefone } of pessoas) {
      const resposta = await telefone.pedir(metodo, caminho, corpo);
      // Event 1 is another game's: whoever gets as far as looking for it doesn't find it.
      if (caminho.endsWith('eventos/1') ? resposta.estado === 404 : resposta.estado < 300) podem.push(nome);
      else expect(resposta.estado, `${nome}: ${metodo} ${caminho}`).toBe(403);
      if (quem === TREINADORES && nome === 'sonia') expect(resposta.corpo.modulo).toBeTruthy();
    }
    expect(podem.join(' '), `${metodo} ${caminho}`).toBe(quem);
  }

  const apagam: string[] = [];
  for (const { nome, telefone } of pessoas) {
    const outro = (await ana.pedir<{ jogo: { id: number } }>('POST', `${equipa}/jogos`, novo)).corpo.jogo.id;
    await telefone.pedir('DELETE', `/jogos/${outro}`);
    if ((await ana.pedir('GET', `/jogos/${outro}/ficha`)).estado === 404) apagam.push(nome);
  }
  expect(apagam).toEqual(['ana', 'sonia', 'jorge']);

  // Once it was played, its minutes and records are the coach's.
  const apagar = async (quem: string) => (await (await como(quem)).pedir('DELETE', jogo)).estado;
  expect([await apagar('sonia'), await apagar('jorge')]).toEqual([422, 422]);

  const sergio = await como('sergio');
  const { adjuntos } = (await ana.pedir<{ adjuntos: { id: number }[] }>('GET', `${equipa}/staff`)).corpo;
  await ana.pedir('DELETE', `${equipa}/staff/${adjuntos[0]?.id}`);
  const tarde = await sergio.pedir('POST', `${jogo}/eventos`, { ...evento, client_op_id: 'dois' });
  expect(tarde).toMatchObject({ estado: 403, corpo: { modulo: expect.any(String) } });
});

test('a family reads its own line and no other', async () => {
  const { como, ids, jogo, convocar } = await jogoNovo();
  await convocar([ids.ines, ids.enzo]);
  const le = async (quem: string) => {
    const { corpo } = await (await como(quem)).pedir<ConvocatoriaDoJogo>('GET', `${jogo}/convocatoria`);
    return [corpo.meu_papel, ...corpo.convocatoria.map(({ atleta }) => atleta?.nome)];
  };
  expect(await le('ana')).toEqual(['treinador', 'Enzo Malheiro', 'Inês Carvalhal']);
  for (const quem of ['ines', 'helena']) expect(await le(quem)).toEqual([null, 'Inês Carvalhal']);
});

test.each([
  ['the guardian withdraws consent', 'consentimentos', { genero: 'dados', estado: 'recusado' }],
  ['the link ends', 'ligacoes', { treinador: 'ana', estado: 'terminada' }],
])('when %s, the line leaves the replies, no save touches it, and its events count', async (_, acao, corpo) => {
  const { c, db, como, ids, jogo, convocar, onze, registar, pedir, ficha, avisos } = await jogoNovo();
  const ines = await como('ines');
  await convocar([ids.ines, ids.enzo]);
  await onze(ids.enzo, ids.ines);
  await registar(10, 'substituicao', ids.ines, ids.enzo);
  await registar(20, 'golo', ids.ines);
  await c.acao(acao, { atleta: 'ines', ...corpo });
  const guardada = () => db.all('SELECT * FROM convocados WHERE atleta = ?', [ids.ines]);
  const antes = await guardada();
  avisos();

  const vista = await ficha();
  expect(JSON.stringify(vista)).not.toContain('Inês');
  expect(vista.jogo.golos_fora).toBe(1);
  expect(vista.avisos).toContain("Aos 20': um atleta não estava em campo.");
  expect(Object.keys(vista.contas ?? {})).toEqual([ids.enzo]);

  expect((await convocar([ids.enzo])).estado).toBe(200);
  expect((await convocar([ids.enzo], [ids.ines])).estado).toBe(200);
  expect((await onze(ids.enzo)).estado).toBe(200);
  await pedir('PATCH', '/linhas', { linhas: [{ atleta_id: ids.ines, numero: 5 }] });
  await pedir('POST', '/minutos', { minutos: [{ atleta_id: ids.ines, minutos: 5 }] });
  await pedir('POST', '/convocatoria/lembrete');
  expect(await guardada()).toEqual(antes);
  await ines.pedir('POST', `${jogo}/convocatoria/resposta`, { atleta_id: ids.ines, resposta: 'nao_pode' });
  expect(avisos()).toEqual([]);
});

test('a deleted goalkeeper leaves no trace, and the score and the others’ figures survive a correction', async () => {
  const { db, como, ids, convocar, onze, registar, pedir, ficha, linha } = await jogoNovo();
  await convocar([ids.ines, ids.enzo]);
  await onze(ids.ines);
  await registar(5, 'golo', ids.ines);
  await registar(20, 'substituicao', ids.ines, ids.enzo);
  await registar(30, 'golo_sofrido');
  await pedir('POST', '/ficha/fechar', { duracao_min: 60 });

  const conta = (await contaDe(db, (await como('ines')).id)) as Conta;
  await apagarConta({ db, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas }, conta);
  const depois = await ficha();
  expect(JSON.stringify(depois)).not.toContain(ids.ines);
  expect(depois).toMatchObject({ jogo: { golos_casa: 1, golos_fora: 1 }, avisos: [], convocatoria: [{}] });

  const troca = depois.eventos[1];
  await pedir('PATCH', `/eventos/${troca?.id}`, { ...troca, minuto: 25 });
  expect(await linha(ids.enzo)).toMatchObject({ minutos: 35, golos_sofridos: 1 });
});

test('a merge brings lines and events along, also a record that waited under the old id', async () => {
  const { c, ana, como, ids, convocar, onze, registar, pedir, ficha } = await jogoNovo();
  await convocar([ids.ines, ids.enzo, ids.daniela]);
  await onze(ids.daniela, ids.enzo);
  await pedir('PATCH', '/linhas', { linhas: [{ atleta_id: ids.enzo, numero: 9, resposta: 'confirmado' }] });
  await registar(5, 'golo', ids.daniela, ids.enzo);
  await pedir('POST', '/ficha/fechar', { duracao_min: 60 });

  await c.fundir(ana, ids.enzo, ids.ines);
  expect((await registar(50, 'vermelho', ids.enzo)).estado).toBe(200);
  expect(JSON.stringify(await ficha())).not.toContain(ids.enzo);
  const { jogos } = (await (await como('ines')).pedir<{ jogos: JogoDoAtleta[] }>('GET', '/me/jogos')).corpo;
  expect(jogos.find(({ adversario }) => adversario === 'Os Leões')).toMatchObject({
    titular: true,
    minutos: 50,
    resposta: 'confirmado',
    estatisticas: { assistencias: 1, vermelho: true },
  });
});
