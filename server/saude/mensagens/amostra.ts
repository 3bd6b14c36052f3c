import type { Amostra } from '../../amostra/amostra';
import { imagemDaAmostra } from '../../amostra/imagem';
import { pdfDaAmostra } from '../../amostra/pdf';
import type { Ficheiro } from '../../http/entrada';
import { inserir } from '../../nucleo/inserir';

interface Mensagem {
  dias: number;
  autor: 'filipa' | 'olga';
  texto?: string;
  tipo?: 'recomendacao';
  anexo?: () => Ficheiro;
  partilhavel?: 1;
  partilhada?: 1;
  feita?: 1;
}

const RELATORIO = ['Tomás Nogueira', 'Joelho esquerdo: sem derrame, boa mobilidade.', 'Exemplo, sem qualquer valor.'];
const ECOGRAFIA = ['Tomás Nogueira', 'Ecografia ao joelho esquerdo.', 'Exemplo, sem qualquer valor.'];

/** About Tomás's knee: one of every kind of message. */
const CONVERSA: readonly Mensagem[] = [
  { dias: -8, autor: 'olga', texto: 'O Tomás queixa-se do joelho esquerdo desde o jogo de sábado.' },
  {
    dias: -7.9,
    autor: 'filipa',
    texto: 'Obrigada por avisar. Vejo-o amanhã no clube; até lá, gelo dez minutos e nada de saltos.',
  },
  { dias: -6, autor: 'filipa', texto: 'Tem dormido mal com a dor; falamos disso na consulta.' },
  {
    dias: -5,
    autor: 'filipa',
    tipo: 'recomendacao',
    texto: 'Ecografia ao joelho esquerdo nas próximas duas semanas.',
    partilhavel: 1,
    partilhada: 1,
    feita: 1,
  },
  { dias: -3, autor: 'olga', anexo: () => pdfDaAmostra('ecografia.pdf', ECOGRAFIA) },
  {
    dias: -2,
    autor: 'filipa',
    texto: 'Pode fazer trabalho de mãos, sentado ou de pé.',
    anexo: () => pdfDaAmostra('relatorio-joelho.pdf', RELATORIO),
    partilhavel: 1,
    partilhada: 1,
  },
  {
    dias: -1.5,
    autor: 'olga',
    texto: 'É esta a joelheira certa?',
    anexo: () => ({ ...imagemDaAmostra('emblema'), nome: 'joelheira.png' }),
  },
  { dias: -1.4, autor: 'filipa', texto: 'É. Usa-a só nos treinos, nunca a dormir.', partilhavel: 1 },
  {
    dias: -1,
    autor: 'filipa',
    tipo: 'recomendacao',
    texto: 'Consulta de ortopedia, com a ecografia, antes de voltar aos jogos.',
  },
];

export async function amostra(a: Amostra): Promise<void> {
  for (const { dias, autor, tipo = 'mensagem', texto = null, anexo, ...marcas } of CONVERSA) {
    const ficheiro = anexo?.();
    await inserir(a.db, 'mensagens_clinicas', {
      atleta: a.atleta('tomas'),
      autor: a.conta(autor).id,
      tipo,
      texto,
      ...marcas,
      anexo_nome: ficheiro?.nome ?? null,
      anexo_tipo: ficheiro?.tipo ?? null,
      anexo_base64: ficheiro?.base64 ?? null,
      em: a.instante(dias),
    });
  }
}
