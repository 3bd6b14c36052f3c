/*
 * Lets administrators list the pending verification requests, oldest first, look at a document,
 * and approve or reject. The list gives the id of each request, and the other three routes pass
 * that id to pendente, which stops them when the request is gone or already decided. Both
 * decisions then go through decidirVerificacao and differ in the state they name and in the
 * reason, which only a rejection carries.
 */
import type { apiAdminVerificacoesPend } from '@/data/api';
import type { Db } from '@/data/db';
import { decidirVerificacao } from '../contas/verificacao';
import { ouNulo, texto } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { Conteudo, rota } from '../http/rota';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { amostra } from './amostraDasVerificacoes';
import { jaDecidido } from './jaDecidido';

interface Pedida {
  id: number;
  email: string;
  documento: string | null;
  documento_tipo: string;
}

/**
 * Finds what an administrator decides by the request and not by the person: a new document makes a new request, which
 * nobody has looked at yet.
 */
async function pendente(db: Db, id: string): Promise<Pedida> {
  // The id that goes in is the request's, but the one that comes out is the account's (c.id).
  // Selecting v.id instead would hand decidirVerificacao a request's id in place of an account's.
  const pedida = await db.first<Pedida & { estado: string }>(
    `SELECT c.id, c.email, v.estado, v.documento, v.documento_tipo
     FROM verificacoes v JOIN contas c ON c.id = v.conta_id WHERE v.id = ?`,
    [id],
  );
  if (!pedida) throw naoEncontrado('Este pedido já não existe. Pode haver um documento novo.');
  if (pedida.estado !== 'pendente') throw jaDecidido();
  return pedida;
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/verificacoes/pending',
    quem: ADMINISTRADOR,
    async faz({ db }): ReturnType<typeof apiAdminVerificacoesPend> {
      const pendentes = await db.all<{
        id: number;
        nome: string;
        email: string;
        perfil: string;
        tipo: string;
        mime: string;
      }>(
        `SELECT v.id, c.nome, c.email, c.perfil, v.tipo_documento AS tipo, v.documento_tipo AS mime
         FROM verificacoes v JOIN contas c ON c.id = v.conta_id WHERE v.estado = 'pendente' ORDER BY v.em, v.id`,
      );
      return pendentes.map(({ tipo, mime, ...pedida }) => ({
        ...pedida,
        tipoDocumento: tipo,
        ehPdf: mime === 'application/pdf',
      }));
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/admin/verificacoes/:id/documento',
    quem: ADMINISTRADOR,
    // A document can be fetched only while its request is pending, since pendente throws
    // otherwise. It is stored as base64 text and decoded to bytes here.
    async faz({ db, params }) {
      const { documento, documento_tipo } = await pendente(db, params.id);
      if (!documento) throw naoEncontrado('Este pedido não tem documento.');
      return new Conteudo(documento_tipo, Buffer.from(documento, 'base64'));
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/verificacoes/:id/approve',
    quem: ADMINISTRADOR,
    // pendente is awaited as an argument, so when it throws, decidirVerificacao is never called.
    // The rejection below relies on the same order.
    faz: async (pedido) => decidirVerificacao(pedido, await pendente(pedido.db, pedido.params.id), 'aprovada'),
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/verificacoes/:id/reject',
    quem: ADMINISTRADOR,
    entrada: { motivo: ouNulo(texto({ max: 500 })) },
    faz: async (pedido) =>
      decidirVerificacao(pedido, await pendente(pedido.db, pedido.params.id), 'rejeitada', pedido.corpo.motivo),
  }),
];

export const VERIFICACOES: Familia = { rotas, amostra };
