import type { apiPlanosFisio, ItemPlanoFisio } from '@/data/api';
import { type Campo, dia, lista, numero, opcional, ouNulo, registo, texto, umDe } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { type Direito, rota } from '../http/rota';
import { so } from '../nucleo/direitos';
import { exigirPaciente } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { guardarFormulario, ID_DO_FORMULARIO } from '../nucleo/guardarFormulario';
import { CATEGORIA } from './exerciciosDoFisio';
import { planosDe } from './planos';

const positivo = ouNulo(numero({ min: Number.MIN_VALUE, max: 1000 }));
const ITEM: Campo<ItemPlanoFisio> = registo({
  nome: texto({ min: 1, max: 200 }),
  categoria: CATEGORIA,
  series: positivo,
  repeticoes: ouNulo(texto({ max: 100 })),
  execucao: ouNulo(texto({ max: 5000 })),
  minutos: positivo,
  intensidade: umDe('baixa', 'media', 'alta'),
});

const QUEM_O_PRESCREVEU: Direito = {
  nome: 'o fisioterapeuta que o prescreveu, enquanto acompanhar o atleta',
  async pode(pedido) {
    const { db, conta, params } = pedido;
    const plano = await db.first<{ fisio: number; atleta: string }>(
      'SELECT fisio, atleta FROM planos_fisio WHERE id = ?',
      [params.id ?? ''],
    );
    if (!plano) throw naoEncontrado('Este plano já não existe.');
    return plano.fisio === conta.id && !!(await exigirPaciente(pedido, plano.atleta));
  },
};

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/fisio/planos',
    quem: so('fisio'),
    async faz(pedido): ReturnType<typeof apiPlanosFisio> {
      const { linha } = await exigirPaciente(pedido, pedido.consulta.get('atleta_id'));
      const seus = (await planosDe(pedido.db, linha.id)).filter(({ fisio }) => fisio === pedido.conta.id);
      return {
        planos: seus.map(({ id, titulo, objetivo, itens, arquivado_em }) => ({
          id,
          titulo,
          objetivo,
          itens,
          arquivado: !!arquivado_em,
        })),
      };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/fisio/planos',
    quem: so('fisio'),
    entrada: {
      atleta_id: texto({ min: 1, max: 100 }),
      titulo: texto({ min: 1, max: 200 }),
      objetivo: opcional(texto({ max: 500 })),
      inicio: dia,
      itens: lista(ITEM, 100),
      client_op_id: opcional(ID_DO_FORMULARIO),
    },
    async faz(pedido) {
      const { conta, corpo } = pedido;
      const { linha } = await exigirPaciente(pedido, corpo.atleta_id);
      if (!corpo.itens.length) throw new Recusa(422, 'Junta pelo menos um exercício.');
      const plano = {
        atleta: linha.id,
        fisio: conta.id,
        titulo: corpo.titulo.trim(),
        objetivo: corpo.objetivo?.trim() || null,
        itens: JSON.stringify(corpo.itens),
      };
      // Two tries are the same plan even if they differ in the start: midnight may have passed between them.
      await guardarFormulario(pedido, corpo.client_op_id, 'planos_fisio', plano, {
        resto: { inicio: corpo.inicio },
        condicao: 'arquivado_em IS NULL',
      });
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/fisio/planos/:id/arquivar',
    quem: QUEM_O_PRESCREVEU,
    faz: async ({ db, params, agora }) =>
      void (await db.run('UPDATE planos_fisio SET arquivado_em = ? WHERE id = ? AND arquivado_em IS NULL', [
        agora,
        params.id,
      ])),
  }),
];

/** The physiotherapist's side of the plans. */
export const PRESCREVER: Familia = { rotas };
