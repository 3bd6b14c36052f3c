import { ficheiro, umDe } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { CONTA, rota } from '../http/rota';
import { escreverEmail, precisaDeDocumento, verificacaoDe } from '../nucleo/conta';

export const VERIFICACAO = [
  rota({
    metodo: 'GET',
    caminho: '/me/verificacao',
    quem: CONTA,
    async faz({ db, conta, agora }) {
      const verificacao = await verificacaoDe(db, conta, agora);
      return { verificado: !!conta.verificado, status: verificacao.pedido, verificacao };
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
      return { status: 'pendente' };
    },
  }),
];
