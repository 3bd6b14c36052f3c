import type { apiMedicoesEE, MedicaoEE } from '@/data/api';
import { LIMITES_DA_MEDIDA } from '@/data/medidas';
import { comRecusa, dia, numero, opcional, texto, umDe } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import { novoToken } from '../http/segredos';
import { medicoesDe } from '../nucleo/corpoDoAtleta';
import { so } from '../nucleo/direitos';
import { type Educando, encarregadoLe, exigirEducando, exigirQueDecida } from '../nucleo/educandos';
import { exigirQueChegou } from '../nucleo/exigirQueChegou';
import type { Familia } from '../nucleo/familia';
import { ID_DO_FORMULARIO } from '../nucleo/guardarFormulario';
import { inserir } from '../nucleo/inserir';
import { apagar, gravar, lerLinha } from '../nucleo/linhas';
import type { Tabelas } from '../nucleo/tabela';

const TABELA = 'athlete_measurements';

const tabelas: Tabelas = {
  /** Which guardian recorded a synced measurement. It stands beside the row, where no phone's push wipes it out. */
  medicoes_de_encarregados: {
    colunas: `
      medicao TEXT PRIMARY KEY, atleta TEXT NOT NULL,
      encarregado INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE`,
    indices: ['atleta', 'encarregado'],
    atleta: ['atleta'],
  },
};

const RECUSAS = {
  altura: 'A altura tem de estar entre 50 e 250 cm.',
  peso: 'O peso tem de estar entre 10 e 250 kg.',
};

async function comQuemRegistou({ db, conta, agora }: Autor, { linha, atleta }: Educando): Promise<MedicaoEE[]> {
  const suas = await db.all<{ medicao: string }>(
    'SELECT medicao FROM medicoes_de_encarregados WHERE atleta = ? AND encarregado = ?',
    [linha.id, conta.id],
  );
  const minhas = new Set(suas.map(({ medicao }) => medicao));
  return (await medicoesDe(db, linha.id))
    .filter(({ em }) => encarregadoLe(atleta, em, agora))
    .map(({ em, ...medicao }) => ({ ...medicao, meu: minhas.has(medicao.id) }));
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/guardian/medicoes',
    quem: so('encarregado'),
    async faz(pedido): ReturnType<typeof apiMedicoesEE> {
      const educando = await exigirEducando(pedido, pedido.consulta.get('atleta_id'));
      return { medicoes: await comQuemRegistou(pedido, educando) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/guardian/medicoes',
    quem: so('encarregado'),
    entrada: {
      atleta_id: texto({ min: 1, max: 100 }),
      tipo: umDe('altura', 'peso'),
      valor: numero(),
      medido_em: comRecusa(dia, 'Essa data não existe. Escreve-a como aaaa-mm-dd.'),
      client_op_id: opcional(ID_DO_FORMULARIO),
    },
    async faz(pedido) {
      const { db, conta, corpo, agora } = pedido;
      const educando = await exigirEducando(pedido, corpo.atleta_id);
      exigirQueDecida(pedido, educando.atleta);
      const { tipo, valor, medido_em, client_op_id } = corpo;
      const { min, max } = LIMITES_DA_MEDIDA[tipo];
      if (valor < min || valor > max) throw new Recusa(422, RECUSAS[tipo]);
      exigirQueChegou(medido_em, agora);

      const { dono, id: atleta } = educando.linha;
      // The same measurement comes again where the reply to the first try was lost. After another one of that day, which
      // counts in its place, it is a correction.
      const ultima = (await comQuemRegistou(pedido, educando)).findLast(
        (m) => m.tipo === tipo && m.medido_em === medido_em,
      );
      if (ultima?.meu && ultima.valor === valor) return;
      // Where the guardian corrected the value before trying again, the row of the first try is written anew, unless it
      // was deleted meanwhile.
      const daTentativa = `de-${conta.id}-${client_op_id}`;
      const antes = client_op_id ? await lerLinha(db, TABELA, 0, daTentativa) : null;
      const id = client_op_id && !antes?.apagada ? daTentativa : novoToken();
      const dados = JSON.stringify({ id, atleta_id: atleta, tipo, valor, medido_em, createdAt: agora });
      await gravar(
        db,
        { tabela: TABELA, espaco: 0, id, dono, atleta, pai: null, user_id: null, dados, apagada: 0 },
        agora,
      );
      if (antes?.id !== id)
        await inserir(db, 'medicoes_de_encarregados', { medicao: id, atleta, encarregado: conta.id });
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/guardian/medicoes/:id',
    quem: so('encarregado'),
    async faz(pedido) {
      const { db, conta, params, agora } = pedido;
      const sua = await db.first<{ atleta: string }>(
        'SELECT atleta FROM medicoes_de_encarregados WHERE medicao = ? AND encarregado = ?',
        [params.id, conta.id],
      );
      await exigirEducando(pedido, sua?.atleta);
      const linha = await lerLinha(db, TABELA, 0, params.id);
      if (!linha) throw semDireito();
      await apagar(db, linha, agora);
    },
  }),
];

/** The heights and weights that a guardian reads and records; they are the rows that the phones sync. */
export const MEDICOES: Familia = { tabelas, rotas };
