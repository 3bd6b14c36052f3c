import type { apiChatClinico } from '@/data/api';
import { comRecusa, ficheiro, logico, opcional, ouNulo, texto, umDe } from '../../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../../http/recusa';
import { type Autor, Conteudo, rota } from '../../http/rota';
import { avisar } from '../../nucleo/avisar';
import { fisiosQueSeguem, so } from '../../nucleo/direitos';
import { encarregadosDe, fez18 } from '../../nucleo/educandos';
import { haPouco, inserirUmaVez } from '../../nucleo/inserir';
import { mudar } from '../../nucleo/mudar';
import {
  exigirMensagem,
  exigirParticipante,
  mensagensDe,
  type Participante,
  paraOTelefone,
  temVariosNumLado,
} from './conversa';

const OS_DOIS_LADOS = {
  ...so('encarregado', 'fisio'),
  nome: 'os encarregados do atleta até aos 18 anos, e os fisioterapeutas com ligação aceite',
};

/** The phone sends every other kind of picture as a JPEG. */
const ANEXO = comRecusa(
  ficheiro('application/pdf', 'image/jpeg', 'image/png'),
  'Este ficheiro não serve. Escolhe um PDF ou uma imagem.',
);

/** Sends a notice to the other side. It says nothing of what was written: it shows on a locked phone. */
async function avisarOutroLado(autor: Autor, { sou, atleta, linha }: Participante): Promise<void> {
  for (const { id } of await (sou === 'ee' ? fisiosQueSeguem(autor, atleta.id) : encarregadosDe(autor.db, atleta.id))) {
    await avisar(autor, id, {
      titulo: 'Acompanhamento clínico',
      corpo: 'Tens uma mensagem nova.',
      data: { screen: 'chat-clinico', atletaId: linha.id },
    });
  }
}

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/chat-clinico',
    quem: OS_DOIS_LADOS,
    async faz(pedido): ReturnType<typeof apiChatClinico> {
      const participante = await exigirParticipante(pedido, pedido.params.atletaId);
      const mensagens = await mensagensDe(pedido.db, participante);
      const { nome } = JSON.parse(participante.linha.dados);
      const varios = await temVariosNumLado(pedido.db, participante);
      return { sou: participante.sou, nome, mensagens: mensagens.map((m) => paraOTelefone(m, varios)) };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/atletas/:atletaId/chat-clinico',
    quem: OS_DOIS_LADOS,
    entrada: {
      texto: ouNulo(comRecusa(texto(), 'Esta mensagem é demasiado longa.')),
      tipo: opcional(umDe('mensagem', 'recomendacao')),
      anexo: opcional(ANEXO),
    },
    async faz(pedido) {
      const { db, conta, corpo, agora } = pedido;
      const participante = await exigirParticipante(pedido, pedido.params.atletaId);
      const { sou, atleta, linha } = participante;
      const { tipo = 'mensagem', anexo } = corpo;
      const escrito = corpo.texto?.trim() || null;
      if (!escrito && !anexo) throw new Recusa(422, 'Escreve uma mensagem.');
      if (tipo === 'recomendacao' && sou !== 'fisio') throw semDireito('Só o fisioterapeuta faz recomendações.');
      if (sou === 'ee' && !(await fisiosQueSeguem(pedido, atleta.id)).length) {
        throw new Recusa(422, 'Ainda não há nenhum fisioterapeuta que acompanhe o teu educando.');
      }
      if (fez18(atleta, agora)) {
        throw new Recusa(422, `${atleta.nome} já fez 18 anos, e os encarregados já não leem esta conversa.`);
      }
      const mensagem = {
        atleta: linha.id,
        autor: conta.id,
        tipo,
        texto: escrito,
        anexo_nome: anexo ? anexo.nome || 'anexo' : null,
        anexo_tipo: anexo?.tipo ?? null,
        anexo_base64: anexo?.base64 ?? null,
      };
      // The same words are a repeat only while they are the latest message. After somebody else's they are a new
      // answer.
      const repete = `${haPouco('em', agora)} AND id = (
        SELECT max(id) FROM mensagens_clinicas m WHERE m.atleta = mensagens_clinicas.atleta)`;
      const { nova } = await inserirUmaVez(db, 'mensagens_clinicas', mensagem, { em: agora }, repete);
      if (nova) await avisarOutroLado(pedido, participante);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/clinical-messages/:id/anexo',
    quem: OS_DOIS_LADOS,
    async faz(pedido) {
      const { mensagem } = await exigirMensagem(pedido, pedido.params.id);
      const anexo = await pedido.db.first<{ tipo: string; base64: string }>(
        `SELECT anexo_tipo AS tipo, anexo_base64 AS base64 FROM mensagens_clinicas
         WHERE id = ? AND anexo_base64 IS NOT NULL`,
        [mensagem.id],
      );
      if (!anexo) throw naoEncontrado('Esta mensagem não tem anexo.');
      return new Conteudo(anexo.tipo, Buffer.from(anexo.base64, 'base64'), { 'Cache-Control': 'no-store' });
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/clinical-messages/:id/partilhavel',
    quem: so('fisio'),
    // Older apps leave the value out, and get the opposite of what holds, whatever their screen shows.
    entrada: { partilhavel: opcional(logico) },
    async faz(pedido) {
      const { mensagem, conta } = await exigirMensagem(pedido, pedido.params.id);
      if (mensagem.de !== conta) throw semDireito();
      if (mensagem.partilhada) throw new Recusa(422, 'O encarregado de educação já a partilhou com o treinador.');
      const { partilhavel = !mensagem.partilhavel } = pedido.corpo;
      await mudar(pedido.db, 'mensagens_clinicas', { id: mensagem.id }, { partilhavel });
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/clinical-messages/:id/partilhar',
    quem: so('encarregado'),
    async faz(pedido) {
      const { mensagem } = await exigirMensagem(pedido, pedido.params.id);
      if (!mensagem.partilhavel) throw new Recusa(422, 'O fisioterapeuta não permite partilhar esta mensagem.');
      await pedido.db.run('UPDATE mensagens_clinicas SET partilhada = 1 WHERE id = ?', [mensagem.id]);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/clinical-messages/:id/recomendacao-feita',
    quem: so('encarregado'),
    async faz(pedido) {
      const { mensagem } = await exigirMensagem(pedido, pedido.params.id);
      if (mensagem.tipo !== 'recomendacao') throw new Recusa(422, 'Esta mensagem não é uma recomendação.');
      await pedido.db.run('UPDATE mensagens_clinicas SET feita = 1 WHERE id = ?', [mensagem.id]);
    },
  }),
];
