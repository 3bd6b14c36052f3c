import type { apiConvocatoriaDoEducando, apiMinhasConvocatorias } from '@/data/api';
import type { Db } from '@/data/db';
import { somarDias } from '@/data/dias';
import { numero } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { rota } from '../http/rota';
import { so } from '../nucleo/direitos';
import { perfilDe } from '../nucleo/linhas';
import { jogosDoAtleta } from './jogosDoAtleta';

/** What the homes show of matches, made up from the teams that exist, until matches have records of their own. */
const JOGOS = [
  { dias: 3, hora: '10:30', em_casa: true, adversario: 'Desportivo da Encosta', recinto: 'Campo da Ribeira' },
  { dias: 0, hora: '21:00', em_casa: false, adversario: 'União do Vale', recinto: null },
];

async function proximoJogo(db: Db, conta: number, agora: string) {
  const equipa = await db.first<{ id: number }>(
    `SELECT e.id FROM equipas e JOIN membros m ON m.equipa = e.id WHERE m.atleta = ? AND e.apagada = 0 ORDER BY e.id`,
    [(await perfilDe(db, conta))?.id ?? ''],
  );
  const jogo = equipa && JOGOS[equipa.id % JOGOS.length];
  if (!jogo) return null;
  const { dias, ...resto } = jogo;
  const data = new Date(Date.parse(agora) + dias * 86_400_000).toISOString().slice(0, 10);
  return { data, ...resto };
}

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/me/convocatorias',
    quem: so('atleta'),
    async faz({ db, conta, agora }): ReturnType<typeof apiMinhasConvocatorias> {
      const jogo = await proximoJogo(db, conta.id, agora);
      return { convocatorias: jogo ? [{ jogo }] : [] };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/guardian/convocatoria',
    quem: so('encarregado'),
    async faz({ db, conta, consulta, agora }): ReturnType<typeof apiConvocatoriaDoEducando> {
      const filho = await db.first<{ id: number }>(
        `SELECT e.atleta AS id FROM educandos e JOIN linhas l ON l.user_id = e.atleta AND l.tabela = 'atletas'
         WHERE e.encarregado = ? AND l.id = ? AND l.apagada = 0`,
        [conta.id, consulta.get('atleta_id')],
      );
      if (!filho) throw naoEncontrado('Este atleta não é teu educando.');
      const jogo = await proximoJogo(db, filho.id, agora);
      return { convocatoria: jogo && { ...jogo, resposta: null } };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/me/jogos',
    quem: so('atleta'),
    async faz({ db, conta, consulta, agora }) {
      const dias = numero({ min: 0, max: 36_500 }).ler(Number(consulta.get('dias') || 120), 'dias');
      const desde = somarDias(agora.slice(0, 10), -dias);
      const perfil = await perfilDe(db, conta.id);
      const jogos = perfil ? await jogosDoAtleta(db, perfil.id) : [];
      return { jogos: jogos.filter(({ data }) => data >= desde) };
    },
  }),
];
