import type { apiAtualizarJogo, apiCriarJogo, apiJogos } from '@/data/api';
import { equipaDoPedido, VER_EQUIPA } from '../equipas/papeis';
import { logico, opcional, ouNulo, texto } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { rota } from '../http/rota';
import { diaLocal } from '../nucleo/diaLocal';
import { inserir } from '../nucleo/inserir';
import { atualizarJogo } from './atualizarJogo';
import { apagavel, dataDoJogo, duracao, golos, hora, prazo } from './campos';
import { APAGAR_JOGO, EDITAR_JOGO, exigirRegisto, jogoDoPedido } from './direitos';
import { exigirFichaAberta } from './ficha';
import { jogosDaEquipa, jogosOnde, lerJogo, temRegistos } from './registos';

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa/jogos',
    quem: VER_EQUIPA,
    async faz(pedido): ReturnType<typeof apiJogos> {
      const { db } = pedido;
      const { id } = await equipaDoPedido(pedido);
      const clube = await db.first<{ nome: string }>('SELECT nome FROM emparelhamentos WHERE equipa = ?', [id]);
      return { jogos: await jogosDaEquipa(db, id), clube_externo_nome: clube?.nome ?? null };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/jogos',
    quem: VER_EQUIPA,
    entrada: {
      data: dataDoJogo,
      hora: ouNulo(hora('A hora')),
      em_casa: logico,
      adversario: texto({ min: 1, max: 200 }),
      competicao: ouNulo(texto({ max: 200 })),
    },
    async faz(pedido): ReturnType<typeof apiCriarJogo> {
      const { db, corpo } = pedido;
      const novo = {
        equipa: (await equipaDoPedido(pedido)).id,
        data: corpo.data,
        hora: corpo.hora,
        em_casa: Number(corpo.em_casa),
        adversario: corpo.adversario.trim(),
        competicao: corpo.competicao?.trim() || null,
      };
      // After a lost reply the same form comes again: its game is there, with nobody called up yet.
      const iguais = Object.keys(novo).map((coluna) => `j.${coluna} IS ?`);
      const porConvocar = 'NOT EXISTS (SELECT 1 FROM convocados WHERE jogo = j.id)';
      const [repetido] = await jogosOnde(db, [...iguais, porConvocar].join(' AND '), Object.values(novo));
      return { jogo: repetido ?? (await lerJogo(db, await inserir(db, 'jogos', novo))) };
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/jogos/:jogo',
    quem: { ...EDITAR_JOGO, nome: `${EDITAR_JOGO.nome}; o resultado, só o treinador e os adjuntos` },
    entrada: {
      data: opcional(dataDoJogo),
      hora: apagavel(hora('A hora')),
      concentracao: apagavel(hora('A hora da concentração')),
      resposta_ate: apagavel(prazo),
      duracao_min: apagavel(duracao),
      escalao: apagavel(texto({ max: 200 })),
      golos_casa: apagavel(golos),
      golos_fora: apagavel(golos),
    },
    async faz(pedido): ReturnType<typeof apiAtualizarJogo> {
      const { corpo } = pedido;
      const { jogo, papel } = await jogoDoPedido(pedido);
      if (corpo.golos_casa !== undefined || corpo.golos_fora !== undefined) {
        exigirRegisto(papel);
        exigirFichaAberta(jogo);
      }
      if (jogo.ficha_fechada_em && corpo.data && corpo.data !== jogo.data && corpo.data > diaLocal(pedido.agora)) {
        throw new Recusa(422, 'A ficha deste jogo está fechada: o jogo já não pode passar para um dia por chegar.');
      }
      // The body holds the keys of `entrada` and no others.
      return { jogo: await atualizarJogo(pedido, jogo, corpo) };
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/jogos/:jogo',
    quem: { ...APAGAR_JOGO, nome: `${APAGAR_JOGO.nome}; com registos ou minutos, só o treinador` },
    async faz(pedido) {
      const { db } = pedido;
      const { jogo, papel } = await jogoDoPedido(pedido);
      // Everybody's minutes would go with a played game, also out of the athletes' load.
      if (papel !== 'treinador' && (await temRegistos(db, jogo.id))) {
        throw new Recusa(422, 'Este jogo já tem registos ou minutos. Só o treinador da equipa o pode eliminar.');
      }
      await db.run('DELETE FROM jogos WHERE id = ?', [jogo.id]);
    },
  }),
];
