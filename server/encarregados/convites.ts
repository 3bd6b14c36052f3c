import { precisaDeConsentimento } from '@/data/idade';
import { email, texto } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { rota } from '../http/rota';
import { atletaConhecido } from '../nucleo/atletaConhecido';
import { ehTreinadorDe, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { lerLinha } from '../nucleo/linhas';
import { nomePublico } from '../nucleo/nomePublico';
import type { Tabelas } from '../nucleo/tabela';
import { escreverCarta } from './escreverCarta';

const tabelas: Tabelas = {
  /** The guardian whom a coach last wrote to about a child without an account. */
  convites: {
    colunas: 'atleta TEXT PRIMARY KEY, email TEXT NOT NULL, em TEXT NOT NULL',
    atleta: ['atleta'],
    fica: { colunas: ['email'], porque: "The child's record of who was told; that takes no account." },
  },
};

/**
 * The app as letters to guardians name it: the reader may not have it yet, and a coach's own app has no place for
 * families.
 */
export const A_APP = 'a app (guarda-redes: Orvel Quane; jogadores de campo: Quiro Danvel)';

const convite = (treinador: string, atleta: string, crianca: boolean) =>
  [
    `${treinador} treina ${atleta} e pediu-nos que te escrevêssemos.`,
    'Na app ficam registados o nome, a data de nascimento, as presenças, os resultados dos treinos e das avaliações, ' +
      'a altura e o peso e, na análise técnica, medidas da postura tiradas de vídeos curtos.',
    crianca
      ? `Para acompanhares tudo isto n${A_APP}, ${atleta} cria primeiro uma conta de atleta e escreve lá o teu email. ` +
        'Recebes então um pedido de autorização, e um código para ligares as vossas contas.'
      : 'A partir dos 15 anos a conta de um atleta já não pede a autorização do encarregado de educação.',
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
      const dados = JSON.parse(linha.dados);
      const [treinador, nome] = [nomePublico(conta.nome), nomePublico(String(dados.nome))];
      const crianca = precisaDeConsentimento(String(dados.dataNascimento), new Date(agora));
      await escreverCarta(pedido, para, `${treinador}, sobre os treinos de ${nome}`, convite(treinador, nome, crianca));
    },
  }),
];

/** A coach's letter to the guardian of a child who has no account. */
export const CONVITES: Familia = { tabelas, rotas };
