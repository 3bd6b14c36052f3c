import type { Documento } from '@/data/api';
import { opcional, ouNulo, texto, umDe } from '../../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../../http/recusa';
import { Conteudo, rota } from '../../http/rota';
import { DIA_ESCRITO, PAPEL_ENVIADO } from '../campos';
import { arquivar, documentoDoPedido } from './arquivo';
import { avisarFamilia, avisarSecretaria, registarNoPapel } from './avisos';
import {
  APAGAR_DOCUMENTO,
  DECIDIR_DOCUMENTO,
  ENVIAR_DOCUMENTO,
  LER_DOCUMENTO,
  papelDeQuemEnvia,
  pastaDoPedido,
} from './direitos';
import { tiposAtivos, tiposDoClube } from './tipos';

/** Refuses a decision on a document about which somebody else has decided since the person saw it. */
const mudouEntretanto = ({ estado, motivo }: Documento) =>
  new Recusa(
    422,
    estado === 'recusado'
      ? `Este documento foi recusado entretanto: ${motivo}`
      : 'Este documento foi validado entretanto.',
  );

export const rotasDosFicheiros = [
  rota({
    metodo: 'POST',
    caminho: '/entidades/:clube/atletas/:atleta/documentos',
    quem: ENVIAR_DOCUMENTO,
    entrada: {
      tipo: texto({ min: 1 }),
      validade: ouNulo(DIA_ESCRITO),
      ficheiro: PAPEL_ENVIADO,
    },
    async faz(pedido) {
      const { db, corpo, agora } = pedido;
      const pasta = await pastaDoPedido(pedido);
      const papel = await papelDeQuemEnvia(pedido, pasta);
      if (!papel) throw semDireito();
      const tipo = (await tiposAtivos(db, pasta.clube)).find(({ chave }) => chave === corpo.tipo);
      if (!tipo) throw new Recusa(422, 'O clube não pede este tipo de documento.');
      if (tipo.tem_validade && !corpo.validade) throw new Recusa(422, 'Indica até quando o documento é válido.');
      const id = await arquivar(
        db,
        {
          ...pasta,
          tipo: tipo.chave,
          estado: papel === 'clube' ? 'validado' : 'pendente',
          validade: tipo.tem_validade ? corpo.validade : null,
          enviado_papel: papel,
          enviado_em: agora,
        },
        corpo.ficheiro,
      );
      await registarNoPapel(pedido, ENVIAR_DOCUMENTO, { ...pasta, id, tipo: tipo.chave }, 'Documento enviado');
      if (papel !== 'clube') await avisarSecretaria(pedido, pasta.clube, tipo.nome);
      return { id };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/documentos/:documento/ficheiro',
    quem: LER_DOCUMENTO,
    async faz(pedido) {
      const { db, params } = pedido;
      await registarNoPapel(pedido, LER_DOCUMENTO, await documentoDoPedido(pedido));
      const sql = 'SELECT mime, base64 FROM documentos WHERE id = ?';
      const guardado = await db.first<{ mime: string; base64: string }>(sql, [params.documento]);
      if (!guardado) throw naoEncontrado();
      return new Conteudo(guardado.mime, Buffer.from(guardado.base64, 'base64'));
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/documentos/:documento/validar',
    quem: DECIDIR_DOCUMENTO,
    // `estado` is the document's state as the person saw it. Older phones don't send it.
    entrada: { validade: ouNulo(DIA_ESCRITO), estado: opcional(umDe('pendente', 'validado', 'recusado')) },
    async faz(pedido) {
      const { corpo } = pedido;
      const documento = await documentoDoPedido(pedido);
      const tipos = await tiposDoClube(pedido.db, documento.clube);
      const comValidade = tipos.find(({ chave }) => chave === documento.tipo)?.tem_validade;
      const validade = (comValidade && (corpo.validade ?? documento.validade)) || null;
      // What is done already is a repeat after a lost reply.
      const feito = documento.estado === 'validado' && documento.validade === validade;
      if (!feito && corpo.estado && corpo.estado !== documento.estado) throw mudouEntretanto(documento);
      await pedido.db.run("UPDATE documentos SET estado = 'validado', motivo = NULL, validade = ? WHERE id = ?", [
        validade,
        documento.id,
      ]);
      await registarNoPapel(pedido, DECIDIR_DOCUMENTO, documento, 'Documento validado');
      // Neither a repeat nor a corrected date is news.
      if (documento.estado !== 'validado') await avisarFamilia(pedido, documento, 'Documento validado');
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/documentos/:documento/recusar',
    quem: DECIDIR_DOCUMENTO,
    entrada: { motivo: texto({ min: 3 }) },
    async faz(pedido) {
      const documento = await documentoDoPedido(pedido);
      if (documento.estado !== 'pendente') throw mudouEntretanto(documento);
      await pedido.db.run("UPDATE documentos SET estado = 'recusado', motivo = ? WHERE id = ?", [
        pedido.corpo.motivo.trim(),
        documento.id,
      ]);
      await registarNoPapel(pedido, DECIDIR_DOCUMENTO, documento, 'Documento recusado');
      await avisarFamilia(pedido, documento, 'Documento recusado');
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/documentos/:documento',
    quem: APAGAR_DOCUMENTO,
    async faz(pedido) {
      await registarNoPapel(pedido, APAGAR_DOCUMENTO, await documentoDoPedido(pedido), 'Documento apagado');
      await pedido.db.run('DELETE FROM documentos WHERE id = ?', [pedido.params.documento]);
    },
  }),
];
