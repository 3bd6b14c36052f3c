import type { Amostra } from '../../amostra/amostra';
import { type Decisao, quadro } from '../../dev/formularios';
import { html } from '../../dev/html';
import { dizer } from '../../dev/lingua';
import { guardarPalavraPasse, resumo } from '../../http/segredos';
import { inserir } from '../../nucleo/inserir';
import { enderecoDaPartilha } from './abrir';

/** Only sample data: the server's own page shows it, so that somebody can play the professional. */
const CODIGO = 'EXEMPLO2';

const PARTILHAS = [
  {
    token: 'exemplo-expirada',
    destinatario: null,
    escopo: ['crescimento'],
    dias: -40,
    prazo: 14,
    aberturas: 0,
    tentativas_falhadas: 3,
  },
  {
    token: 'exemplo-retirada',
    destinatario: 'Clínica do Pé',
    escopo: ['postura'],
    dias: -12,
    prazo: 30,
    retirada: -9,
    aberturas: 1,
    tentativas_falhadas: 0,
  },
  {
    token: 'exemplo-viva',
    destinatario: 'Dr. Anselmo Pais',
    escopo: ['crescimento', 'postura'],
    dias: -2,
    prazo: 14,
    aberturas: 2,
    tentativas_falhadas: 1,
  },
];

/** Inês's links: one that opens, one that ran out and one that her mother withdrew. */
export async function amostra(a: Amostra): Promise<void> {
  const codigo = guardarPalavraPasse(CODIGO);
  for (const { token, escopo, dias, prazo, retirada, ...partilha } of PARTILHAS) {
    await inserir(a.db, 'partilhas', {
      ...partilha,
      atleta: a.atleta('ines'),
      encarregado: a.conta('helena').id,
      resumo: resumo(token),
      codigo,
      escopo: JSON.stringify(escopo),
      criada_em: a.instante(dias),
      expira_em: a.instante(dias + prazo),
      revogada_em: retirada ? a.instante(retirada) : null,
    });
  }
}

export const decisao: Decisao = async (_, porta) =>
  quadro(
    dizer(
      'Ligações da amostra, como um profissional as abre',
      "The sample's share links, as a professional opens them",
    ),
    PARTILHAS.map(({ token }) => {
      const endereco = enderecoDaPartilha(token, { telefone: '', api: `http://localhost:${porta}` });
      return html`<tr><td><a href="${endereco}">${token}</a></td><td>${dizer('código', 'code')} <strong>${CODIGO}</strong></td></tr>`;
    }),
  );
