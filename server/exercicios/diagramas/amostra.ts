import { serializar } from '@/catalogue/diagrama';
import { type Amostra, DIA_MS } from '../../amostra/amostra';
import { detalharSessao } from '../../equipas/sessoes';
import { inserir } from '../../nucleo/inserir';
import { planoDaAmostra } from '../../treinos/amostra/planos';
import { sessaoDaAmostra } from '../../treinos/amostra/sessoes';
import { CANTO, ONZE_CONTRA_ONZE, PEGAS } from './desenhos.dados';

const EXERCICIO_DO_RUI = {
  id: 'exercicio-do-rui-2',
  origem: 'custom',
  nome: 'Construção em 4-3-3 contra bloco médio',
  descricao: 'Onze contra onze, sempre a começar no guarda-redes. O golo vale a dobrar depois de variar o corredor.',
  categoria: 'tatica',
  subcategoria: 'Organização ofensiva',
  publico: 'campo',
  proposalStatus: 'none',
  oculto: 0,
  fase: 'rendimento',
  escalaoMin: 'Sub-15',
  escalaoMax: 'Sénior',
  duracaoMin: 25,
  intensidade: 4,
  material: 'bolas, coletes',
};

const DESENHOS = [
  ['ana', 'base-esp-4', CANTO],
  ['ana', 'base-tec-1', PEGAS],
  ['rui', EXERCICIO_DO_RUI.id, ONZE_CONTRA_ONZE],
] as const;

function diasAteAoDia20DoMesSeguinte(a: Amostra): number {
  const hoje = new Date(a.dia(0));
  return (Date.UTC(hoje.getUTCFullYear(), hoje.getUTCMonth() + 1, 20) - hoje.getTime()) / DIA_MS;
}

/** Beside the coach's other sessions: one with phases, and one that is always in the next month. */
async function sessoes(a: Amostra, plano: Parameters<typeof planoDaAmostra>[1]): Promise<void> {
  const { treinador, itens } = await planoDaAmostra(a, plano);
  const id = `sessao-com-fases-${treinador}`;
  await sessaoDaAmostra(a, { id, plano, dia: 9 });
  const ids = itens.map((_, n) => `${id}-${n + 1}`);
  await detalharSessao(a.db, a.conta(treinador).id, id, {
    hora: '18:30',
    duracaoMin: 75,
    fases: [
      { nome: 'Aquecimento', minutos: 15, itens: ids.slice(0, 1) },
      { nome: 'Parte principal', minutos: 50, itens: ids.slice(1, -1) },
      { nome: 'Parte final', minutos: 10, itens: ids.slice(-1) },
    ],
  });
  await sessaoDaAmostra(a, { id: `sessao-do-mes-seguinte-${treinador}`, plano, dia: diasAteAoDia20DoMesSeguinte(a) });
}

export async function amostra(a: Amostra): Promise<void> {
  await a.enviar('rui', 'exercicios', [{ ...EXERCICIO_DO_RUI, createdAt: a.instante(-20) }]);
  for (const [quem, exercicio_id, desenho] of DESENHOS) {
    const copia = { diagrama: serializar(desenho), updated_at: a.instante(-2) };
    await inserir(a.db, 'diagramas', { conta: a.conta(quem).id, exercicio_id, ...copia });
  }
  await sessoes(a, 'Força e reação em casa');
  await sessoes(a, 'Coordenação e prevenção');
}
