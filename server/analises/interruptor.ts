/*
 * Lets a guardian switch technical analysis off and on for an athlete, and gives other routes a
 * check that refuses while it is off. Being on is the absence of a row in `analises_desligadas`. A
 * change first updates that row, then deletes pictures if it is a "no", and at last announces
 * every analysis of the athlete to the phones. Merging athletes and undoing a merge keep to the
 * same rules through the table's two hooks.
 */
import type { Db } from '@/data/db';
import { botoes, type Decisao, quadro } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { texto, umDe } from '../http/entrada';
import { naoEncontrado, semDireito } from '../http/recusa';
import { rota, TODOS } from '../http/rota';
import { analiseTecnicaLigada } from '../nucleo/analiseTecnicaLigada';
import type { Familia } from '../nucleo/familia';
import { analisesDe, anunciarATodos, lerLinha } from '../nucleo/linhas';
import type { Momento, Tabelas } from '../nucleo/tabela';

export async function exigirAnaliseLigada(db: Db, atleta: string): Promise<void> {
  if (await analiseTecnicaLigada(db, atleta)) return;
  throw semDireito('O encarregado de educação desligou a análise técnica deste atleta.');
}

/** Stills of analyses, and the clips under a coach's marks. The marks themselves stay. */
async function apagarImagens(db: Db, atleta: string): Promise<void> {
  await db.run('DELETE FROM fotogramas WHERE atleta = ?', [atleta]);
  await db.run('DELETE FROM clipes WHERE telestracao IN (SELECT id FROM telestracoes WHERE atleta = ?)', [atleta]);
}

/** Off takes the athlete's analyses from every phone and deletes the pictures for good; on brings the analyses back. */
export async function definirAnaliseTecnica({ db, agora }: Momento, atleta: string, ligada: boolean): Promise<void> {
  // Setting the state that already holds does nothing, so a repeated "no" neither clashes with the
  // athlete's existing row nor announces the analyses again.
  if (ligada === (await analiseTecnicaLigada(db, atleta))) return;
  if (ligada) {
    await db.run('DELETE FROM analises_desligadas WHERE atleta = ?', [atleta]);
  } else {
    await db.run('INSERT INTO analises_desligadas (atleta, em) VALUES (?, ?)', [atleta, agora]);
    await apagarImagens(db, atleta);
  }
  // Needed in both directions: a phone asks only for what changed since its last pull, and without
  // this it would not hear of the switch.
  for (const analise of await analisesDe(db, atleta)) await anunciarATodos(db, analise, agora);
}

const tabelas: Tabelas = {
  /** Only a "no" is kept. */
  analises_desligadas: {
    colunas: 'atleta TEXT PRIMARY KEY, em TEXT NOT NULL',
    atleta: ['atleta'],
    // When two athletes are merged, a "no" given for either holds for the records of both, moved already or not.
    async aoFundir(momento, origem, destino) {
      const { db } = momento;
      if ((await analiseTecnicaLigada(db, origem.id)) && (await analiseTecnicaLigada(db, destino.id))) return;
      await db.run('DELETE FROM analises_desligadas WHERE atleta = ?', [origem.id]);
      // Done here for both athletes because the call below returns early if the destination was
      // already off, and would then leave the pictures that come from the origin.
      for (const { id } of [origem, destino]) await apagarImagens(db, id);
      await definirAnaliseTecnica(momento, destino.id, false);
    },
    async aoDesfazer({ db, agora }, atletas) {
      for (const atleta of atletas) {
        // A "no" that holds for one of the separated athletes also covers pictures that come back
        // to them with the undoing. The analyses are announced in either case, as their athlete
        // may have changed.
        if (!(await analiseTecnicaLigada(db, atleta))) await apagarImagens(db, atleta);
        for (const analise of await analisesDe(db, atleta)) await anunciarATodos(db, analise, agora);
      }
    },
  },
};

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/analise-tecnica',
    quem: TODOS,
    entrada: { atleta: texto(), ligada: umDe('0', '1') },
    async faz(pedido) {
      const { atleta, ligada } = pedido.corpo;
      const linha = await lerLinha(pedido.db, 'atletas', 0, atleta);
      if (!linha || linha.apagada) throw naoEncontrado('Este atleta já não existe.');
      await definirAnaliseTecnica(pedido, atleta, ligada === '1');
    },
  }),
];

interface NaPagina {
  atleta: string;
  nome: string;
  user_id: number | null;
  email: string | null;
  desligada: string | null;
}

/**
 * `desligada` is the moment of the "no", so any value means off. The buttons send 1 or 0, the two
 * values that the action accepts.
 */
const naPagina = ({ atleta, nome, email, desligada }: NaPagina) =>
  html`<tr><td>${nome}<br><small>${email}</small></td><td>${desligada ? dizer('desligada', 'off') : dizer('ligada', 'on')}</td>
    <td>${botoes('analise-tecnica', { atleta }, 'ligada', { 1: dizer('Ligar', 'Switch on'), 0: dizer('Desligar', 'Switch off') })}</td></tr>`;

const decisao: Decisao = async (db) => {
  // The left joins keep athletes who have neither an invitation nor a "no", with null in those
  // columns.
  const atletas = await db.all<NaPagina>(
    `SELECT l.id AS atleta, json_extract(l.dados, '$.nome') AS nome, l.user_id, k.email, d.em AS desligada FROM linhas l
     LEFT JOIN convites k ON k.atleta = l.id LEFT JOIN analises_desligadas d ON d.atleta = l.id
     WHERE l.tabela = 'atletas' AND l.apagada = 0 ORDER BY nome`,
  );
  // An athlete without account or invitation is folded away below, unless the switch is off: a
  // "no" stays in view so that it can be found and undone.
  const aVista = (a: NaPagina) => a.user_id || a.email || a.desligada;
  return html`${quadro(dizer('Análise técnica, decidida pelos encarregados', 'Technical analysis, decided by the guardians'), atletas.filter(aVista).map(naPagina))}
    <details><summary class="m">${dizer('Os outros atletas sem conta', 'The other athletes without an account')}</summary>
    <div class="r"><table>${atletas.filter((a) => !aVista(a)).map(naPagina)}</table></div></details>`;
};

/** The guardian's say on technical analysis. */
export const INTERRUPTOR: Familia = { tabelas, acoes, decisoes: [decisao] };
