import type { apiGetAthleteProfile } from '@/data/api';
import { fotoAutorizada } from '../encarregados/fotoNoRanking';
import { logico, opcional, ouNulo, texto } from '../http/entrada';
import { naoEncontrado, semDireito } from '../http/recusa';
import { type Autor, CONTA, rota } from '../http/rota';
import { exigirAutorizacao } from '../nucleo/acessos';
import { lerAtleta } from '../nucleo/atletaDaConta';
import { LER_ATLETA, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { apagarImagem, guardarImagem, imagem, lerImagem, procurarImagem, refDaImagem } from '../nucleo/imagens';
import { mudar } from '../nucleo/mudar';

/** The account behind an athlete's record. */
async function contaDoAtleta({ db }: Autor, atletaId: string): Promise<number> {
  const linha = await lerAtleta(db, atletaId);
  if (!linha?.user_id) throw naoEncontrado('Não há imagem.');
  return linha.user_id;
}

/** An athlete has one photo, whether it is asked for as the account's or as the athlete's. */
const enviarFoto = (caminho: string, quem: typeof CONTA) =>
  rota({
    metodo: 'POST',
    caminho,
    quem,
    entrada: { photo: imagem },
    async faz({ db, conta, corpo }) {
      await exigirAutorizacao({ db, conta });
      await guardarImagem(db, `foto:${conta.id}`, corpo.photo);
    },
  });
const apagarFoto = (caminho: string, quem: typeof CONTA) =>
  rota({
    metodo: 'DELETE',
    caminho,
    quem,
    faz: async ({ db, conta }) => void (await apagarImagem(db, `foto:${conta.id}`)),
  });

const rotas = [
  enviarFoto('/me/photo', CONTA),
  enviarFoto('/athlete/photo', so('atleta')),
  apagarFoto('/me/photo', CONTA),
  apagarFoto('/athlete/photo', so('atleta')),
  rota({
    metodo: 'GET',
    caminho: '/me/photo',
    quem: CONTA,
    faz: ({ db, conta }) => procurarImagem(db, `foto:${conta.id}`),
  }),
  rota({
    metodo: 'GET',
    caminho: '/athlete/:atletaId/photo',
    quem: LER_ATLETA,
    faz: async (pedido) => procurarImagem(pedido.db, `foto:${await contaDoAtleta(pedido, pedido.params.atletaId)}`),
  }),
  rota({
    metodo: 'GET',
    caminho: '/athlete/:atletaId/emblema',
    quem: LER_ATLETA,
    faz: async (pedido) => lerImagem(pedido.db, `emblema:${await contaDoAtleta(pedido, pedido.params.atletaId)}`),
  }),
  rota({
    metodo: 'POST',
    caminho: '/athlete/emblema',
    quem: so('atleta'),
    entrada: { emblema: imagem },
    async faz({ db, conta, corpo }) {
      await exigirAutorizacao({ db, conta });
      await guardarImagem(db, `emblema:${conta.id}`, corpo.emblema);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/athlete/profile',
    quem: so('atleta'),
    faz: async ({ db, conta, agora }): ReturnType<typeof apiGetAthleteProfile> => ({
      clube: conta.clube,
      clube_publico: !!conta.clube_publico,
      // From 15 on a guardian's no shows only in this switch. Up to 14 the profile tells the answer beside it.
      foto_publica: !!conta.foto_publica && (conta.menor === 1 || (await fotoAutorizada(db, conta, agora))),
      tem_emblema: (await refDaImagem(db, `emblema:${conta.id}`)) !== null,
    }),
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/athlete/profile',
    quem: so('atleta'),
    entrada: {
      clube: opcional(ouNulo(texto({ max: 120 }))),
      clube_publico: opcional(logico),
      foto_publica: opcional(logico),
    },
    async faz({ db, conta, corpo, agora }) {
      if (corpo.clube) await exigirAutorizacao({ db, conta });
      if (corpo.foto_publica && !(await fotoAutorizada(db, conta, agora))) {
        const porque = conta.menor === 1 ? 'tem de autorizar' : 'não autoriza';
        throw semDireito(`O teu encarregado de educação ${porque} a tua fotografia nas classificações.`);
      }
      const { clube, clube_publico, foto_publica } = corpo;
      await mudar(db, 'contas', { id: conta.id }, { clube, clube_publico, foto_publica });
    },
  }),
];

export const PERFIS: Familia = { rotas };
