import type { Db } from '@/data/db';
import { botoes, type Decisao, quadro } from '../dev/formularios';
import { html } from '../dev/html';
import { email, texto, umDe } from '../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../http/recusa';
import { rota, TODOS } from '../http/rota';
import { atletaConhecido } from '../nucleo/atletaConhecido';
import { escreverEmail } from '../nucleo/conta';
import { ehTreinadorDe, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { lerLinha } from '../nucleo/linhas';
import type { Tabelas } from '../nucleo/tabela';

const tabelas: Tabelas = {
  /** The guardian whom a coach last wrote to about a child without an account. */
  convites: {
    colunas: 'atleta TEXT PRIMARY KEY, email TEXT NOT NULL, em TEXT NOT NULL',
    atleta: ['atleta'],
    fica: { colunas: ['email'], porque: "The child's record of who was told; that takes no account." },
  },
  /** Only a "no" is kept, so that a merge of two athletes keeps it whichever of them had it. */
  analises_desligadas: { colunas: 'atleta TEXT PRIMARY KEY, em TEXT NOT NULL', atleta: ['atleta'] },
};

/** The guardian's switch for technical analysis, of an athlete with or without an account: on until switched off. */
export const analiseTecnicaLigada = async (db: Db, atleta: string): Promise<boolean> =>
  !(await db.first('SELECT 1 FROM analises_desligadas WHERE atleta = ?', [atleta]));

const convite = (treinador: string, atleta: string) =>
  [
    `${treinador} treina ${atleta} e pediu-nos que te escrevêssemos.`,
    'Na app ficam registados o nome, a data de nascimento, as presenças, os resultados dos treinos e das avaliações, ' +
      'a altura e o peso e, na análise técnica, medidas da postura tiradas de vídeos curtos.',
    'Cria a tua conta de encarregado de educação na app para acompanhares tudo isto.',
    'Se preferires, podes desligar a análise técnica em /_dev/decisoes. O treino continua na mesma.',
  ].join('\n');

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/consents/managed',
    quem: { ...so('treinador'), nome: 'o treinador que criou o atleta' },
    entrada: { atleta_id: texto({ min: 1, max: 100 }), guardian_email: email },
    async faz(pedido) {
      const { db, conta, corpo, agora } = pedido;
      const atleta = await atletaConhecido(pedido, corpo.atleta_id);
      const linha = await lerLinha(db, 'atletas', 0, atleta);
      if (!linha || !(await ehTreinadorDe(pedido, atleta))) throw semDireito();
      if (linha.user_id) throw new Recusa(422, 'Este atleta tem conta própria: é por ela que se pede a autorização.');
      const para = corpo.guardian_email;
      await db.run('INSERT OR REPLACE INTO convites (atleta, email, em) VALUES (?, ?, ?)', [atleta, para, agora]);
      const { nome } = JSON.parse(linha.dados);
      await escreverEmail(db, para, `${conta.nome}, sobre os treinos de ${nome}`, convite(conta.nome, nome), agora);
    },
  }),
];

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/analise-tecnica',
    quem: TODOS,
    entrada: { atleta: texto(), ligada: umDe('0', '1') },
    async faz({ db, corpo: { atleta, ligada }, agora }) {
      const linha = await lerLinha(db, 'atletas', 0, atleta);
      if (!linha || linha.apagada) throw naoEncontrado('Este atleta já não existe.');
      if (ligada === '1') await db.run('DELETE FROM analises_desligadas WHERE atleta = ?', [atleta]);
      else await db.run('INSERT OR IGNORE INTO analises_desligadas (atleta, em) VALUES (?, ?)', [atleta, agora]);
    },
  }),
];

const decisao: Decisao = async (db) => {
  const convidados = await db.all<{ atleta: string; email: string; nome: string }>(
    `SELECT k.atleta, k.email, json_extract(l.dados, '$.nome') AS nome FROM convites k
     JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = k.atleta ORDER BY k.em DESC`,
  );
  const linhas = convidados.map(
    async ({ atleta, email: para, nome }) => html`<tr><td>${nome}<br><small>${para}</small></td>
      <td>${(await analiseTecnicaLigada(db, atleta)) ? 'ligada' : 'desligada'}</td>
      <td>${botoes('analise-tecnica', { atleta }, 'ligada', { 1: 'Ligar', 0: 'Desligar' })}</td></tr>`,
  );
  return quadro('Análise técnica, decidida pelos encarregados convidados', await Promise.all(linhas));
};

/** A coach's letter to the guardian of a child who has no account. */
export const CONVITES: Familia = { tabelas, rotas, acoes, decisoes: [decisao] };
