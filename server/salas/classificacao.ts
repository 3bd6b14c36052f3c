import type { apiGlobalRanking } from '@/data/api';
import { escalaoDoNascimento } from '@/data/escaloes';
import { flashRankPontos, PIOR_MEDIA_MS } from '@/drills/pontosDoFlash';
import { FOTO_AUTORIZADA } from '../encarregados/fotoNoRanking';
import { Recusa } from '../http/recusa';
import { COM_SESSAO, rota } from '../http/rota';
import { AUTORIZADA } from '../nucleo/acessos';
import { diaLocal } from '../nucleo/diaLocal';
import type { Familia } from '../nucleo/familia';
import { lerImagem, refDaImagem } from '../nucleo/imagens';
import { nomePublico } from '../nucleo/nomePublico';

interface Melhor {
  conta: number;
  nome: string;
  clube: string | null;
  clube_publico: number;
  foto: number;
  nascimento: string | null;
  best: number;
  tentativas: number;
}

/** The photo shows while the athlete wants it and the guardian allows it; the parameter is today. */
const FOTO_PUBLICA = `c.foto_publica AND ${AUTORIZADA} AND ${FOTO_AUTORIZADA}`;

/** A Flash run in which nobody touched a target has no time, and no place. */
const COM_TOQUE = `(r.dados ->> 'drill' <> 'flash' OR r.dados ->> 'pontos' <> ${PIOR_MEDIA_MS})
  AND (r.dados ->> 'drill' <> 'flash-timeout' OR r.dados ->> 'pontos' % 100000 <> ${flashRankPontos(0, null)})`;

/** Only athletes with an account of their own are ranked, and children only while the guardian allows their data. */
const MELHORES = `
SELECT c.id AS conta, c.nome, c.clube, c.clube_publico, json_extract(a.dados, '$.dataNascimento') AS nascimento,
  ${FOTO_PUBLICA} AS foto,
  MELHOR(json_extract(r.dados, '$.pontos')) AS best, json_extract(r.dados, '$.createdAt') AS em,
  COUNT(*) AS tentativas
FROM linhas r JOIN linhas a ON a.tabela = 'atletas' AND a.espaco = 0 AND a.id = r.atleta AND a.apagada = 0
JOIN contas c ON c.id = a.user_id
WHERE r.tabela = 'resultados' AND r.apagada = 0 AND ${AUTORIZADA}
  AND ${COM_TOQUE} AND json_extract(r.dados, '$.drill') = ? AND json_extract(r.dados, '$.levelId') = ?
GROUP BY c.id ORDER BY best ORDEM, em LIMIT 100`;

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/ranking/global',
    quem: COM_SESSAO,
    async faz({ db, consulta, agora }): ReturnType<typeof apiGlobalRanking> {
      const ordem = consulta.get('order');
      if (ordem !== 'ASC' && ordem !== 'DESC') throw new Recusa(422, 'A ordem é ASC ou DESC.');
      const sql = MELHORES.replace('MELHOR(', ordem === 'ASC' ? 'MIN(' : 'MAX(').replace('ORDEM', ordem);
      const linhas = await db.all<Melhor>(sql, [
        diaLocal(agora),
        consulta.get('drill') ?? '',
        consulta.get('levelId') ?? '',
      ]);
      const rows = linhas.map(async (l) => ({
        nome_publico: nomePublico(l.nome),
        // The age group follows from the birth date: the one in the row could be any text, and everybody reads it.
        escalao: escalaoDoNascimento(l.nascimento, new Date(agora)) ?? undefined,
        best: l.best,
        tentativas: l.tentativas,
        foto_ref: l.foto ? ((await refDaImagem(db, `foto:${l.conta}`)) ?? undefined) : undefined,
        ...(l.clube_publico && l.clube
          ? { clube: l.clube, emblema_ref: (await refDaImagem(db, `emblema:${l.conta}`)) ?? undefined }
          : {}),
      }));
      return { rows: await Promise.all(rows) };
    },
  }),
  // A picture that somebody no longer shows is refused to those who have its reference, too.
  ...(
    [
      ['/r/:ref/photo', 'foto', FOTO_PUBLICA, (agora: string) => [diaLocal(agora)]],
      ['/r/:ref/emblema', 'emblema', `c.clube_publico AND ${AUTORIZADA}`, () => []],
    ] as const
  ).map(([caminho, genero, publica, valores]) =>
    rota({
      metodo: 'GET',
      caminho,
      quem: COM_SESSAO,
      async faz({ db, params, agora }) {
        const dono = await db.first<{ id: number }>(
          `SELECT c.id FROM contas c JOIN imagens i ON i.chave = ? || c.id WHERE i.ref = ? AND ${publica}`,
          [`${genero}:`, params.ref, ...valores(agora)],
        );
        return lerImagem(db, `${genero}:${dono?.id ?? 0}`);
      },
    }),
  ),
];

export const CLASSIFICACAO: Familia = { rotas };
