import type { apiMyVerificacao } from '@/data/api';
import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer, dizerEstado } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { ficheiro, opcional, texto, umDe } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { CONTA, Conteudo, rota, TODOS } from '../http/rota';
import { type Conta, escreverEmail, precisaDeDocumento, verificacaoDe } from '../nucleo/conta';
import type { Familia } from '../nucleo/familia';
import type { Momento, Tabelas } from '../nucleo/tabela';

const tabelas: Tabelas = {
  verificacoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, conta_id INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      tipo_documento TEXT NOT NULL, estado TEXT NOT NULL, motivo TEXT, documento TEXT, documento_tipo TEXT,
      em TEXT NOT NULL`,
  },
};

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/me/verificacao',
    quem: CONTA,
    async faz({ db, conta, agora }): ReturnType<typeof apiMyVerificacao> {
      const verificacao = await verificacaoDe(db, conta, agora);
      return { verificado: !!conta.verificado, status: verificacao.pedido ?? null, verificacao };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/verificacoes',
    quem: CONTA,
    entrada: {
      ficheiro: ficheiro('image/jpeg', 'image/png', 'application/pdf'),
      tipo_documento: umDe('cartao_profissional', 'certificado_curso', 'comprovativo_clube'),
      consentimento: umDe('1'),
    },
    async faz({ db, conta, corpo, agora }) {
      if (!precisaDeDocumento(conta)) throw new Recusa(422, 'A tua conta não precisa de verificação.');
      await db.run("DELETE FROM verificacoes WHERE conta_id = ? AND estado = 'pendente'", [conta.id]);
      await db.run(
        `INSERT INTO verificacoes (conta_id, tipo_documento, estado, documento, documento_tipo, em)
         VALUES (?, ?, 'pendente', ?, ?, ?)`,
        [conta.id, corpo.tipo_documento, corpo.ficheiro.base64, corpo.ficheiro.tipo, agora],
      );
      await escreverEmail(db, conta.email, 'Recebemos o teu documento', 'Avisamos-te quando for validado.', agora);
    },
  }),
];

/**
 * What an administrator decides about an account's profession, also when it sent no document or was decided before.
 * The document served its purpose: nobody keeps a copy of somebody's papers.
 */
export async function decidirVerificacao(
  { db, agora }: Momento,
  { id, email }: Pick<Conta, 'id' | 'email'>,
  estado: 'aprovada' | 'rejeitada',
  motivo?: string | null,
): Promise<void> {
  const aprovada = estado === 'aprovada';
  await db.run(
    `UPDATE verificacoes SET estado = ?, motivo = ?, documento = NULL
     WHERE id = (SELECT MAX(id) FROM verificacoes WHERE conta_id = ?)`,
    [estado, aprovada ? null : (motivo ?? null), id],
  );
  await db.run('UPDATE contas SET verificado = ? WHERE id = ?', [aprovada ? 1 : 0, id]);
  const frase = aprovada ? 'A tua conta está verificada.' : `O documento não foi aceite. ${motivo ?? ''}`;
  await escreverEmail(db, email, 'Verificação profissional', frase, agora);
}

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/verificacoes',
    quem: TODOS,
    entrada: { pessoa: texto(), estado: umDe('aprovada', 'rejeitada'), motivo: opcional(texto({ max: 500 })) },
    async faz(pedido) {
      const { pessoa: quem, estado, motivo } = pedido.corpo;
      await decidirVerificacao(pedido, await pessoa(pedido.db, quem), estado, motivo);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/_dev/documento',
    quem: TODOS,
    async faz({ db, consulta }) {
      const documento = await db.first<{ documento: string; documento_tipo: string }>(
        'SELECT documento, documento_tipo FROM verificacoes WHERE conta_id = ? AND documento IS NOT NULL',
        [consulta.get('de') ?? ''],
      );
      if (!documento) throw naoEncontrado('Não há documento.');
      return new Conteudo(documento.documento_tipo, Buffer.from(documento.documento, 'base64'));
    },
  }),
];

const decisoes: Decisao[] = [
  async (db) => {
    const verificacoes = await db.all<Registo>(
      `SELECT c.id, c.nome, c.verificado, v.estado, v.tipo_documento, v.documento IS NOT NULL AS tem FROM contas c
     LEFT JOIN verificacoes v ON v.id = (SELECT MAX(id) FROM verificacoes WHERE conta_id = c.id)
     WHERE c.perfil IN ('treinador_gr', 'treinador', 'fisio', 'profissional_saude') ORDER BY v.estado = 'pendente' DESC, c.nome`,
    );
    const motivo = html`<input name="motivo" placeholder="${dizer('Motivo da recusa', 'Reason for refusing')}" aria-label="${dizer('Motivo da recusa', 'Reason for refusing')}">`;
    return quadro(
      dizer('Verificação profissional', 'Professional verification'),
      verificacoes.map(
        (
          v,
        ) => html`<tr><td>${v.nome}</td><td>${v.verificado ? dizer('verificada', 'verified') : v.estado ? dizerEstado(v.estado) : dizer('sem documento', 'no document')}${v.tem ? html` · <a href="/_dev/documento?de=${v.id}">${dizer('ver documento', 'see the document')}</a>` : ''}</td>
          <td>${botoes('verificacoes', { pessoa: v.id }, 'estado', { aprovada: dizer('Aprovar', 'Approve'), rejeitada: dizer('Recusar', 'Refuse') }, motivo)}</td></tr>`,
      ),
    );
  },
];

export const VERIFICACAO: Familia = { tabelas, rotas, acoes, decisoes };
