import type {
  apiConvocatoria,
  apiDefinirConvocatoria,
  apiEnviarLembrete,
  apiResponderConvocatoria,
  DadosDoJogo,
  EstadoNaConvocatoria,
} from '@/data/api';
import { MOTIVOS } from '@/matches/registos/convocatoria';
import { membrosDe } from '../equipas/membros';
import { lista, ouNulo, registo, umDe } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import { exigirAutorizacao } from '../nucleo/acessos';
import { so } from '../nucleo/direitos';
import { atletasDaFamilia } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import { avisarDaFalta, pedirResposta, podeTocar } from './avisos';
import { idDeAtleta } from './campos';
import { CONVOCAR, ehDaFamilia, jogoDoPedido, REGISTAR_JOGO } from './direitos';
import { refazerMinutos } from './ficha';
import { comoOAtletaVe } from './jogosDoAtleta';
import { acabou, eventosDe, linhasDe, linhasVisiveis, mudarLinha } from './registos';

async function linhasDaFamilia({ db, conta }: Autor, jogo: DadosDoJogo) {
  const linhas = await linhasDe(db, jogo.id);
  return (await atletasDaFamilia(db, conta)).flatMap(({ atleta_id: id, atleta_nome: nome }) =>
    linhas.filter(({ atleta_id }) => atleta_id === id).map((linha) => ({ ...linha, atleta: { nome } })),
  );
}

/** Makes the call-up, as far as the caller sees it, that of `estados`, and returns those who are newly called up. */
async function convocar(autor: Autor, jogo: DadosDoJogo, estados: Map<string, EstadoNaConvocatoria>) {
  const { db } = autor;
  const comLinha = new Set((await linhasDe(db, jogo.id)).map(({ atleta_id }) => atleta_id));
  const nomeados = new Set((await eventosDe(db, jogo.id)).flatMap((e) => [e.atleta_id, e.atleta2_id]));
  const membros = new Set((await membrosDe(autor, jogo.team_id)).map(({ atleta_id }) => atleta_id));
  const novos: string[] = [];
  let mudou = false;

  for (const { atleta_id: id, atleta, estado: antes, minutos } of await linhasVisiveis(autor, jogo)) {
    const estado = estados.get(id);
    if (estado === antes) continue;
    mudou = true;
    if (jogo.ficha_fechada_em && minutos) {
      throw new Recusa(422, `${atleta.nome} tem minutos neste jogo, cuja ficha já está fechada.`);
    }
    if (estado) {
      await mudarLinha(db, jogo.id, id, { estado, slot: null, capitao: false });
      if (estado === 'convocado') novos.push(id);
    } else if (nomeados.has(id)) {
      throw new Recusa(422, `${atleta.nome} tem registos na ficha deste jogo. Apaga-os primeiro.`);
    } else {
      await db.run('DELETE FROM convocados WHERE jogo = ? AND atleta = ?', [jogo.id, id]);
    }
  }
  for (const [atleta, estado] of estados) {
    if (comLinha.has(atleta)) continue;
    if (!membros.has(atleta)) throw new Recusa(422, 'Só podes convocar atletas desta equipa.');
    await inserir(db, 'convocados', { jogo: jogo.id, atleta, estado });
    if (estado === 'convocado') novos.push(atleta);
    mudou = true;
  }
  if (mudou) await refazerMinutos(db, jogo.id);
  return novos;
}

/** Who is called up for a game, and what they answer. */
export const CONVOCATORIA: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/jogos/:jogo/convocatoria',
      quem: {
        nome: 'quem tem um papel na equipa; o atleta e o encarregado, só a sua linha',
        async pode(pedido) {
          const { jogo, papel } = await jogoDoPedido(pedido);
          return papel !== null || (await linhasDaFamilia(pedido, jogo)).length > 0;
        },
      },
      async faz(pedido): ReturnType<typeof apiConvocatoria> {
        const { jogo, papel } = await jogoDoPedido(pedido);
        const convocatoria = await (papel ? linhasVisiveis : linhasDaFamilia)(pedido, jogo);
        return { jogo, meu_papel: papel, convocatoria };
      },
    }),
    rota({
      metodo: 'PUT',
      caminho: '/jogos/:jogo/convocatoria',
      quem: CONVOCAR,
      entrada: { atletas: lista(registo({ atleta_id: idDeAtleta, estado: umDe('convocado', 'indisponivel') })) },
      async faz(pedido): ReturnType<typeof apiDefinirConvocatoria> {
        const { jogo } = await jogoDoPedido(pedido);
        const novos = await convocar(pedido, jogo, new Map(pedido.corpo.atletas.map((a) => [a.atleta_id, a.estado])));
        // Whoever is added afterwards, to be given their minutes, isn't asked whether they will go.
        if (novos.length && !acabou(jogo, pedido.agora) && (await podeTocar(pedido, jogo.id, 'convocatoria'))) {
          await pedirResposta(pedido, jogo, novos, 'convocatoria');
        }
        return { convocatoria: await linhasVisiveis(pedido, jogo) };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/jogos/:jogo/convocatoria/lembrete',
      quem: REGISTAR_JOGO,
      async faz(pedido): ReturnType<typeof apiEnviarLembrete> {
        const { jogo } = await jogoDoPedido(pedido);
        if (acabou(jogo, pedido.agora)) return { contas: 0 };
        const semResposta = (await linhasVisiveis(pedido, jogo))
          .filter(({ estado, resposta }) => estado === 'convocado' && resposta === 'pendente')
          .map(({ atleta_id }) => atleta_id);
        const contas = await pedirResposta(pedido, jogo, semResposta, 'lembrete');
        if (contas && !(await podeTocar(pedido, jogo.id, 'lembrete'))) {
          throw new Recusa(422, 'Já enviaste muitos lembretes hoje. Tenta de novo amanhã.');
        }
        return { contas };
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/jogos/:jogo/convocatoria/resposta',
      quem: so('atleta', 'encarregado'),
      entrada: { atleta_id: idDeAtleta, resposta: umDe('confirmado', 'nao_pode'), motivo: ouNulo(umDe(...MOTIVOS)) },
      async faz(pedido): ReturnType<typeof apiResponderConvocatoria> {
        const { db, conta, corpo, agora } = pedido;
        const { atleta_id, resposta } = corpo;
        if (!(await ehDaFamilia(pedido, atleta_id))) throw semDireito();
        await exigirAutorizacao(pedido);
        const { jogo } = await jogoDoPedido(pedido);
        if (acabou(jogo, agora)) throw new Recusa(422, 'Este jogo já acabou.');
        const linha = (await linhasDe(db, jogo.id)).find((l) => l.atleta_id === atleta_id);
        if (linha?.estado !== 'convocado') throw new Recusa(422, 'Este atleta não está convocado para este jogo.');

        const resposta_motivo = resposta === 'nao_pode' ? corpo.motivo : null;
        const resposta_papel = conta.tipo === 'atleta' ? 'atleta' : 'encarregado';
        const mudanca = { resposta, resposta_motivo, resposta_papel } as const;
        await mudarLinha(db, jogo.id, atleta_id, mudanca);
        const repetida = linha.resposta === resposta && linha.resposta_motivo === resposta_motivo;
        if (resposta === 'nao_pode' && !repetida) await avisarDaFalta(pedido, jogo, atleta_id);
        return { jogo: await comoOAtletaVe(db, jogo.id, atleta_id) };
      },
    }),
  ],
};
