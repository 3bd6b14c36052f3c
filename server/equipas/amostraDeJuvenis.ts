import type { Amostra } from '../amostra/amostra';
import { PLANTEL_DO_RUI } from '../amostra/atletas.dados';
import { procurarExercicio } from '../exercicios/nomeDoExercicio';
import { inserir } from '../nucleo/inserir';
import { planoDaAmostra } from '../treinos/amostra/planos';
import { sessaoDaAmostra } from '../treinos/amostra/sessoes';
import { copiarItensEmFalta } from '../treinos/itens';
import { equipaDaAmostra } from './amostra';
import { detalharSessao } from './sessoes';

const PLANO = 'Coordenação e prevenção';
const ADJUNTO = 'bartolomeu';

/** A sample session with every detail filled in. */
async function sessaoDoTreinador(a: Amostra, equipa: number): Promise<void> {
  const id = 'sessao-de-juvenis';
  const ausentes = { matilde: 'dispensado', 'Noémia Tavares': 'justificada' };
  const presentes = PLANTEL_DO_RUI.map(({ nome }) => nome).filter((nome) => !(nome in ausentes));
  const feitos = Array(5).fill({ done: 'sim' });
  await sessaoDaAmostra(a, { id, plano: PLANO, dia: -6, equipa, presentes, ausentes, feitos });
  await detalharSessao(a.db, a.conta('rui').id, id, {
    nome: 'Apoios e mudanças de direção',
    hora: '18:30:00',
    duracaoMin: 75,
    local: 'Campo n.º 2',
    objetivo: 'Travar e arrancar com o joelho alinhado.',
    fases: [
      { nome: 'Aquecimento', minutos: 20, itens: [`${id}-1`, `${id}-2`] },
      { nome: 'Parte principal', minutos: 55, itens: [`${id}-3`, `${id}-4`, `${id}-5`] },
    ],
  });
}

/** Two sessions without a plan; the past one has nothing but its day. */
async function sessoesDoAdjunto(a: Amostra, equipa: number): Promise<void> {
  const createdAt = a.instante(-12);
  const comum = { targetType: 'group', targetRef: String(equipa), presencas: [], status: 'planeada', createdAt };
  const id = 'sessao-do-adjunto';
  await a.enviar(ADJUNTO, 'sessionInstances', [
    { ...comum, id: 'sessao-sem-nada', date: a.dia(-11) },
    { ...comum, id, date: a.dia(6) },
  ]);
  await detalharSessao(a.db, a.conta(ADJUNTO).id, id, { nome: 'Guarda-redes à parte', hora: '10:00' });
  const { itens } = await planoDaAmostra(a, 'Cruzamentos e jogo aéreo');
  for (const [n, item] of itens.entries()) {
    const exercicio = await procurarExercicio(a.db, a.conta(ADJUNTO).id, item.exerciseId);
    if (!exercicio) continue;
    const copia = { ...item, exerciseNome: exercicio.nome, exerciseCategoria: exercicio.categoria, done: 'nao' };
    await a.enviar(ADJUNTO, 'sessionInstanceItems', [{ ...copia, id: `${id}-${n + 1}`, instanceId: id, createdAt }]);
  }
}

/** Rui's team at work: an assistant, sessions by both, and an open and a completed training. */
export async function amostraDeJuvenis(a: Amostra): Promise<void> {
  const equipa = await equipaDaAmostra(a, 'Juvenis femininos');
  await inserir(a.db, 'adjuntos', { equipa, conta: a.conta(ADJUNTO).id });
  await sessaoDoTreinador(a, equipa);
  await sessoesDoAdjunto(a, equipa);

  const { id: plano } = await planoDaAmostra(a, PLANO);
  const treino = { treinador: a.conta('rui').id, atleta: a.atleta('matilde'), equipa, plano };
  const concluido = { estado: 'completed', concluida_em: a.instante(-13), concluida_por: 'treinador' };
  await inserir(a.db, 'atribuicoes', { ...treino, titulo: 'Prevenção em casa', para: a.dia(-13), ...concluido });
  await inserir(a.db, 'atribuicoes', { ...treino, titulo: 'Escada de coordenação', para: a.dia(5) });
  await copiarItensEmFalta(a.db, treino.treinador);
}
