/*
 * Puts together one athlete's record for a physiotherapist: who it is, the measurements and the
 * finished analyses. `exigirPaciente` comes first, and everything after it is read by the row it
 * returns.
 */
import type { apiFichaFisio } from '@/data/api';
import { observacoesApresentadas } from '@/pose/observacoes/observacoes';
import { rota } from '../http/rota';
import { analisesAcabadas, medicoesDe } from '../nucleo/corpoDoAtleta';
import { so } from '../nucleo/direitos';
import { exigirPaciente } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/fisio/ficha',
    quem: so('fisio'),
    async faz(pedido): ReturnType<typeof apiFichaFisio> {
      const { linha } = await exigirPaciente(pedido, pedido.consulta.get('atleta_id'));
      // The row's JSON can hold more than this; only these four fields go out.
      const { nome, dataNascimento, posicao, sexo } = JSON.parse(linha.dados);
      // Nothing at all and an empty list differ: without a list `poseDesligada` is true, while an
      // athlete with no finished analysis gets an empty list and false.
      const analises = await analisesAcabadas(pedido.db, linha.id);
      return {
        atleta: { nome, dataNascimento, posicao, sexo },
        medicoes: (await medicoesDe(pedido.db, linha.id)).map(({ tipo, valor }) => ({ tipo, valor })),
        analises: (analises ?? []).map((analise) => ({
          ...analise,
          observacoes: observacoesApresentadas(analise, false),
        })),
        poseDesligada: !analises,
      };
    },
  }),
];

/** What a physiotherapist reads of an athlete. */
export const FICHA_DO_FISIO: Familia = { rotas };
