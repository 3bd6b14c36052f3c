/*
 * Takes in the clip of a telestration and plays it back. An upload replaces the stored clip.
 * Playback takes two steps: a signed-in request gets an address with a new token, and a plain GET
 * of that address delivers the bytes. The token's hash ties the address to one sign-in and one
 * telestration, and the rights are judged again whenever the address is used.
 */
import type { apiTelestracaoEndereco, apiTelestracaoSubirVideo } from '@/data/api';
import { cabe, emSegundos } from '@/pose/telestracao/documento';
import { type Campo, type Ficheiro, ficheiro } from '../../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../../http/recusa';
import { Conteudo, rota, TODOS } from '../../http/rota';
import { novoToken, resumo } from '../../http/segredos';
import type { Conta } from '../../nucleo/conta';
import { inserir } from '../../nucleo/inserir';
import { exigirAnaliseLigada } from '../interruptor';
import { duracaoDoFormulario } from './campos';
import { O_TREINADOR, OS_DOIS, podeVer } from './direitos';
import { daquiA, guardarClipe, LIMITES, lerTelestracao, responderCom } from './registos';

const VIDA_DO_ENDERECO_MS = 3_600_000;

/** Any kind of video, and nothing else: the clip is served under the type with which it came. */
const video: Campo<Ficheiro> = {
  ler(valor, nome) {
    // The file is checked against its own type when that is a video: `video/webm` passes as
    // itself. Otherwise, as with `text/html` or with no file, whose type reads `undefined`, it is
    // checked against `video/mp4` and refused.
    const tipo = String((valor as Ficheiro | undefined)?.tipo);
    return ficheiro(/^video\/[\w.+-]+$/.test(tipo) ? tipo : 'video/mp4').ler(valor, nome);
  },
};

export const rotasDoClipe = [
  rota({
    metodo: 'POST',
    caminho: '/telestracoes/:id/video',
    quem: O_TREINADOR,
    entrada: { ficheiro: video, duracao_ms: duracaoDoFormulario },
    async faz(pedido): ReturnType<typeof apiTelestracaoSubirVideo> {
      const { ficheiro: clipe, duracao_ms } = pedido.corpo;
      const { id, atleta } = await lerTelestracao(pedido, pedido.params.id);
      await exigirAnaliseLigada(pedido.db, atleta);
      // `byteLength` works out the decoded size from the length of the base64 text, so an
      // oversized clip is refused without being decoded.
      const demais = cabe({ size: Buffer.byteLength(clipe.base64, 'base64') }, emSegundos(duracao_ms), LIMITES);
      if (demais) throw new Recusa(422, demais);
      await guardarClipe(pedido, id, clipe);
      // An upload without a duration sets the column to null: the former value belonged to the
      // clip just replaced.
      await pedido.db.run('UPDATE telestracoes SET duracao_ms = ? WHERE id = ?', [duracao_ms, id]);
      return responderCom(pedido, id);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/telestracoes/:id/video-url',
    quem: OS_DOIS,
    async faz(pedido): ReturnType<typeof apiTelestracaoEndereco> {
      const { id, expira_em } = await lerTelestracao(pedido, pedido.params.id);
      // Null both when no clip was stored and when the stored one is past its time, because
      // `procurar` joins only clips that are still valid.
      if (!expira_em) throw naoEncontrado('Esta análise não tem clipe.');
      const token = novoToken();
      await inserir(pedido.db, 'enderecos_de_clipes', {
        resumo: resumo(token),
        telestracao: id,
        login: pedido.login,
        expira_em: daquiA(pedido.agora, VIDA_DO_ENDERECO_MS),
      });
      return { url: `${pedido.origem?.api ?? ''}/clipes?token=${token}` };
    },
  }),
  // A video player sends no sign-in: the address stands for the sign-in that asked for it, with its account's rights of
  // now.
  rota({
    metodo: 'GET',
    caminho: '/clipes',
    quem: TODOS,
    async faz(pedido) {
      const { db, agora, consulta } = pedido;
      // The joins give the account as it is now, and no row once the sign-in is gone, so logging
      // out ends the addresses it asked for.
      const dado = await db.first<Conta & { telestracao: number }>(
        `SELECT c.*, e.telestracao FROM enderecos_de_clipes e
         JOIN logins s ON s.resumo = e.login JOIN contas c ON c.id = s.conta_id
         WHERE e.resumo = ? AND e.expira_em > ?`,
        [resumo(consulta.get('token') ?? ''), agora],
      );
      if (!dado) throw naoEncontrado('Este endereço já não serve.');
      const { telestracao, ...conta } = dado;
      // The request itself comes without a sign-in, so the account found through the token takes
      // the place of `conta` before the rule is asked.
      if (!(await podeVer({ ...pedido, conta }, await lerTelestracao(pedido, telestracao)))) throw semDireito();
      // The time is checked again for the clip: an address given in the clip's last hour can
      // outlive it.
      const clipe = await db.first<Ficheiro>(
        'SELECT tipo, base64 FROM clipes WHERE telestracao = ? AND expira_em > ?',
        [telestracao, agora],
      );
      if (!clipe) throw naoEncontrado('Esta análise não tem clipe.');
      return new Conteudo(clipe.tipo, Buffer.from(clipe.base64, 'base64'));
    },
  }),
];
