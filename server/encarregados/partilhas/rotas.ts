import type { apiCriarPartilha, apiPartilhas, PartilhaEE } from '@/data/api';
import { MAXIMO_DO_DESTINATARIO } from '@/data/api/maximos';
import { DIA_MS } from '../../amostra/amostra';
import { comRecusa, lista, numero, opcional, texto, umDe } from '../../http/entrada';
import { Recusa } from '../../http/recusa';
import { rota } from '../../http/rota';
import { guardarPalavraPasse, novoCodigo, novoToken, resumo } from '../../http/segredos';
import { so } from '../../nucleo/direitos';
import { exigirEducando, exigirQueDecida } from '../../nucleo/educandos';
import { guardarFormulario, ID_DO_FORMULARIO } from '../../nucleo/guardarFormulario';
import { abre, enderecoDaPartilha } from './abrir';

const PRAZOS: readonly number[] = [7, 14, 30];

type Guardada = Omit<PartilhaEE, 'escopo' | 'viva'> & { escopo: string; bloqueada: number };

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/guardian/partilhas',
    quem: so('encarregado'),
    async faz(pedido): ReturnType<typeof apiPartilhas> {
      const { db, consulta, agora } = pedido;
      const { linha, atleta } = await exigirEducando(pedido, consulta.get('atleta_id'));
      const partilhas = await db.all<Guardada>(
        `SELECT p.id, destinatario, escopo, expira_em, revogada_em, aberturas, tentativas_falhadas,
           c.bloqueada OR c.id NOT IN (SELECT encarregado FROM educandos WHERE atleta = ?) AS bloqueada
         FROM partilhas p JOIN contas c ON c.id = p.encarregado WHERE p.atleta = ? ORDER BY p.id DESC`,
        [atleta.id, linha.id],
      );
      return {
        partilhas: partilhas.map(({ bloqueada, ...partilha }) => ({
          ...partilha,
          escopo: JSON.parse(partilha.escopo),
          viva: abre(partilha, { bloqueada }, atleta, agora),
        })),
      };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/guardian/partilhas',
    quem: so('encarregado'),
    entrada: {
      atleta_id: texto({ min: 1, max: 100 }),
      destinatario: comRecusa(texto({ max: MAXIMO_DO_DESTINATARIO }), 'O nome do profissional é demasiado longo.'),
      escopo: lista(umDe('crescimento', 'postura')),
      dias: numero(),
      client_op_id: opcional(ID_DO_FORMULARIO),
    },
    async faz(pedido): ReturnType<typeof apiCriarPartilha> {
      const { conta, corpo, agora, origem } = pedido;
      const { linha, atleta } = await exigirEducando(pedido, corpo.atleta_id);
      exigirQueDecida(pedido, atleta);
      const escopo = [...new Set(corpo.escopo)];
      if (!escopo.length) throw new Recusa(422, 'Escolhe o que vai ser partilhado.');
      if (!PRAZOS.includes(corpo.dias)) throw new Recusa(422, 'Uma ligação dura 7, 14 ou 30 dias.');
      const token = novoToken();
      const codigo = novoCodigo(8);
      // Every try gets a new address and code. Where it repeats one whose reply was lost, nobody has seen the former
      // ones.
      const partilha = {
        atleta: linha.id,
        encarregado: conta.id,
        resumo: resumo(token),
        codigo: guardarPalavraPasse(codigo),
        destinatario: corpo.destinatario.trim() || null,
        escopo: JSON.stringify(escopo),
        criada_em: agora,
        expira_em: new Date(Date.parse(agora) + corpo.dias * DIA_MS).toISOString(),
      };
      await guardarFormulario(pedido, corpo.client_op_id, 'partilhas', partilha, { condicao: 'revogada_em IS NULL' });
      return { partilha: { url: enderecoDaPartilha(token, origem), codigo } };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/guardian/partilhas/:id/revogar',
    quem: so('encarregado'),
    async faz(pedido) {
      const { db, params, agora } = pedido;
      const partilha = await db.first<{ atleta: string }>('SELECT atleta FROM partilhas WHERE id = ?', [params.id]);
      await exigirEducando(pedido, partilha?.atleta);
      await db.run('UPDATE partilhas SET revogada_em = ? WHERE id = ? AND revogada_em IS NULL', [agora, params.id]);
    },
  }),
];
