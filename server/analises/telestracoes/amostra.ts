/*
 * Fills a sample database with telestrations, one for each entry of a fixed list, all made by the
 * account `ana` on session items that the sessions' own sample has to store first. A row is
 * inserted bare, then filled through `gravarTelestracao`, the same function that serves a coach's
 * save, and given the shared clip file unless its entry opts out.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { MarcaDeTelestracao } from '@/data/api';
import { ROTULO_FERRAMENTA } from '@/pose/telestracao/ferramentas';
import { PALETA } from '@/pose/telestracao/marcas';
import type { Amostra } from '../../amostra/amostra';
import { inserir } from '../../nucleo/inserir';
import { lerLinha } from '../../nucleo/linhas';
import { sessoes } from '../../treinos/amostra/sessoes';
import { gravarTelestracao, guardarClipe } from './registos';

/** Four seconds of a drawn figure that dives, made by `scripts/clipe.mjs`. */
export const CLIPE_DA_AMOSTRA = join(__dirname, 'clipe.mp4');
const DURACAO_MS = 4000;

/**
 * A sketch leaves out the id, name and colour, which `amostra` fills in by position, so one sketch
 * can serve in several telestrations.
 */
type Esboco = Pick<MarcaDeTelestracao, 'tipo' | 'texto' | 'chaves'>;

/**
 * These sketches go straight to `gravarTelestracao`, past the checks of `campos.ts`, so they have
 * to keep its rules themselves: `t` in whole milliseconds, rising from key to key, and coordinates
 * from 0 to 1.
 */
const MAOS: Esboco = {
  tipo: 'circulo',
  chaves: [
    { t: 1000, x: 0.497, y: 0.644 },
    { t: 1700, x: 0.577, y: 0.556 },
    { t: 2500, x: 0.725, y: 0.517 },
    { t: 3200, x: 0.747, y: 0.76 },
  ],
};
const IMPULSO: Esboco = {
  tipo: 'seta',
  chaves: [
    { t: 1000, x: 0.49, y: 0.82, x2: 0.68, y2: 0.6 },
    { t: 2500, x: 0.51, y: 0.82, x2: 0.7, y2: 0.64 },
  ],
};
const AVISO: Esboco = { tipo: 'texto', texto: 'Mãos primeiro', chaves: [{ t: 1700, x: 0.62, y: 0.17 }] };
const APOIO: Esboco = { tipo: 'zona', chaves: [{ t: 1000, x: 0.37, y: 0.72, x2: 0.53, y2: 0.85 }] };

const TODAS = [
  {
    quem: 'tomas',
    item: 'sessao-do-tomas-2',
    nota: 'Repara nas mãos: chegam à bola antes do corpo. O passo de impulsão pode ser mais para a frente.',
    visivel: true,
    marcas: [MAOS, AVISO, IMPULSO],
  },
  { quem: 'tomas', item: 'sessao-do-tomas-3', marcas: [APOIO] },
  { quem: 'tomas', item: 'sessao-do-plantel-2', marcas: [], semClipe: true },
  {
    quem: 'ines',
    item: 'sessao-do-plantel-1',
    nota: 'Pés à largura dos ombros antes do remate. Muito melhor!',
    visivel: true,
    vista: true,
    marcas: [APOIO, MAOS],
  },
];

export async function amostra(a: Amostra): Promise<void> {
  await a.depoisDe(sessoes);
  const treinador = a.conta('ana').id;
  const clipe = { tipo: 'video/mp4', base64: readFileSync(CLIPE_DA_AMOSTRA, 'base64') };
  for (const { quem, item, nota = null, visivel = false, vista, semClipe, marcas } of TODAS) {
    const exercicio = await lerLinha(a.db, 'session_instance_items', treinador, item);
    // An item name that no longer matches the sessions' sample stops the seeding here, instead of
    // leaving a telestration on an exercise that doesn't exist.
    if (!exercicio) throw new Error(`Não há o exercício «${item}» nas sessões da amostra.`);
    const visto_em = vista ? a.instante(-1) : null;
    const id = await inserir(a.db, 'telestracoes', { treinador, atleta: a.atleta(quem), item, visto_em });
    await gravarTelestracao(a.db, id, {
      titulo: JSON.parse(exercicio.dados).exerciseNome,
      nota,
      visivel_ao_atleta: visivel,
      duracao_ms: semClipe ? null : DURACAO_MS,
      marcas: marcas.map(({ tipo, texto = null, chaves }, n) => {
        const nome = `${ROTULO_FERRAMENTA[tipo]} ${n + 1}`;
        // The index keeps ids apart within one telestration; the time stamp is the same in all
        // rows. A second mark has n = 1: its id ends in `-1`, its name in 2, and it takes
        // `PALETA[1]`.
        return { id: `${Date.parse(a.agora)}-${n}`, tipo, nome, cor: PALETA[n], texto, chaves };
      }),
    });
    if (!semClipe) await guardarClipe({ db: a.db, agora: a.instante(-2) }, id, clipe);
  }
}
