import type { Textos } from '@/shell/textos';

export const atletasNoTelefone = {
  titulo: { pt: 'Atletas', en: 'Athletes' },
  explica: {
    pt: 'Os drills guardam os resultados de quem estiver escolhido.',
    en: 'Drills record their results for the athlete chosen here.',
  },
  vazio: { pt: 'Ainda não há atletas neste telemóvel.', en: 'There are no athletes on this phone yet.' },
  novo: { pt: 'Novo atleta', en: 'New athlete' },
  nome: { pt: 'Nome', en: 'Name' },
  nascimento: { pt: 'Data de nascimento', en: 'Date of birth' },
  adicionar: { pt: 'Adicionar atleta', en: 'Add athlete' },
  faltaNome: { pt: 'Falta o nome', en: 'Name missing' },
  faltaNomeTxt: { pt: 'Escreve o nome do atleta.', en: 'Enter the athlete’s name.' },
  atual: { pt: 'Nos drills', en: 'In drills' },
  escolher: { pt: 'Usar {nome} nos drills', en: 'Use {nome} in drills' },
} as const satisfies Textos;
