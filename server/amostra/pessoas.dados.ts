/*
 * Holds the sample people as plain data, together with their type and the password they share.
 * encherComAmostra in amostra.ts walks through PESSOAS in order: criarPessoa spreads an entry into
 * criarConta, then writes clube, is_admin, verificado and the end of the grace period with a
 * separate UPDATE. From then on the other sample data find a person by quem, through conta(quem),
 * so the keys used here are shared with the samples of the families.
 */
import type { Perfil } from '@/data/produto';

/** The password of all sample people. They are made up, so the start page shows it. */
export const PALAVRA_PASSE = 'treino123';

/**
 * The value of quem has to be unique. The accounts are kept in a Map under it, where a second
 * entry with the same key would replace the first, and both would ask for the same e-mail address.
 * Renaming one means changing the samples that look it up, because conta() throws for an unknown
 * key.
 */
export interface Pessoa {
  /** First part of the host names of this person's phones, and of the e-mail address. */
  quem: string;
  /**
   * Athletes with a profile of their own have their name a second time in COM_CONTA of
   * atletas.dados.ts, tied to this entry by quem and not by the name. Change both together, or
   * account and profile will differ.
   */
  nome: string;
  /**
   * Age, height and weight of an 'atleta' don't stand here but in COM_CONTA. 'duarte' and 'novato'
   * have no entry there, which agrees with their notes: both still have a profile to complete.
   */
  perfil: Perfil;
  /**
   * The type admits just these three names, so a misspelt edition fails when types are checked. An
   * empty list would pass that check; the entries below have at least one.
   */
  edicoes: readonly ('orvel' | 'brenn' | 'quiro')[];
  /** What is worth knowing of this person before opening the phone. */
  nota: { pt: string; en: string };
  /**
   * Stored as the text given here and not as a reference to a club, so people of one club need
   * exactly the same spelling. Without it, the column becomes NULL.
   */
  clube?: string;
  /**
   * Reaches the account only through the spread into criarConta, since the UPDATE in criarPessoa
   * doesn't touch it. Here it is a wish, not an appointment: 'carla' has it and still waits to be
   * named.
   */
  papel_pretendido?: 'adjunto' | 'coordenador';
  is_admin?: boolean;
  /**
   * Independent of graca in the code, though no entry below has both: 'bartolomeu' has 9 days left
   * and 'nuno' 12, and neither is verified. criarPessoa stores 0 when this is left out. It tests
   * graca for truth, so a graca of 0 gives no end date at all, not one that falls today.
   */
  verificado?: boolean;
  /**
   * Only false can be written, because criarPessoa puts emailConfirmado: true before the spread
   * and the entry overrides it. Leave the field out for a confirmed address; an explicit undefined
   * would also override the default.
   */
  emailConfirmado?: false;
  /** Days of the grace period that are left. */
  graca?: number;
}

/**
 * The notes repeat facts that are set elsewhere, and nothing checks that they agree. The ages 17,
 * 12 and 16 of 'tomas', 'ines' and 'matilde' come from idade in atletas.dados.ts, and 'gabriel'
 * has just turned 18 because fez18Ha is 5 there. Whoever changes such a value has to change both
 * languages of the note too, including the notes of guardians that mention it, such as that of
 * 'teresa'.
 */
export const PESSOAS: readonly Pessoa[] = [
  {
    quem: 'ana',
    nome: 'Ana Figueiredo',
    perfil: 'treinador_gr',
    edicoes: ['orvel', 'brenn'],
    nota: {
      pt: 'Treina os guarda-redes de dois clubes; tem plantel, equipas e atletas ligados.',
      en: 'Coaches the goalkeepers of two clubs; has a squad, teams and linked athletes.',
    },
    clube: 'Atlético da Ribeira',
    verificado: true,
  },
  {
    quem: 'bartolomeu',
    nome: 'Bartolomeu Vasconcelos de Albuquerque e Magalhães',
    perfil: 'treinador_gr',
    edicoes: ['orvel', 'brenn'],
    nota: {
      pt: 'Nome comprido; tem alguns dias para enviar o documento.',
      en: 'A long name; has a few days left to send the document.',
    },
    clube: 'Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra',
    graca: 9,
  },
  {
    quem: 'rui',
    nome: 'Rui Tavares',
    perfil: 'treinador',
    edicoes: ['brenn'],
    nota: { pt: 'Treinador principal de uma equipa de campo.', en: 'Head coach of a field team.' },
    clube: 'Atlético da Ribeira',
    verificado: true,
  },
  {
    quem: 'sergio',
    nome: 'Sérgio Valente',
    perfil: 'treinador',
    edicoes: ['brenn'],
    nota: {
      pt: 'Adjunto do Rui, com a conta verificada; regista os jogos no banco.',
      en: "Rui's assistant, with a verified account; records the matches from the bench.",
    },
    clube: 'Atlético da Ribeira',
    papel_pretendido: 'adjunto',
    verificado: true,
  },
  {
    quem: 'carla',
    nome: 'Carla Mourão',
    perfil: 'treinador',
    edicoes: ['brenn'],
    nota: {
      pt: 'Registou-se como adjunta e espera que a nomeiem; a conta ainda está por verificar.',
      en: 'Signed up as an assistant and waits to be named; the account is not verified yet.',
    },
    papel_pretendido: 'adjunto',
  },
  {
    quem: 'tomas',
    nome: 'Tomás Nogueira',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: {
      pt: 'Guarda-redes de 17 anos, ligado à Ana, com muitos resultados.',
      en: 'Goalkeeper of 17, linked to Ana, with many results.',
    },
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'leonor',
    nome: 'Leonor Salgado',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: {
      pt: 'Sénior, com um pedido de ligação à Ana por responder.',
      en: 'Plays with the seniors; her request to be linked to Ana has no answer yet.',
    },
    clube: 'União do Vale',
  },
  {
    quem: 'ines',
    nome: 'Inês Carvalhal',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: {
      pt: 'Tem 12 anos; a mãe, Helena, autorizou a conta.',
      en: 'Is 12; her mother, Helena, consented to the account.',
    },
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'duarte',
    nome: 'Duarte Pimenta',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: {
      pt: 'Ainda não tem autorização do encarregado: nada dele fica no servidor, e começa por completar o perfil.',
      en: "Has no guardian's consent yet: nothing of his stays on the server, and he begins by completing the profile.",
    },
  },
  {
    quem: 'matilde',
    nome: 'Matilde Sequeira',
    perfil: 'atleta',
    edicoes: ['quiro'],
    nota: { pt: 'Tem 16 anos e joga no meio-campo.', en: 'Is 16 and plays in midfield.' },
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'novato',
    nome: 'Simão Novais',
    perfil: 'atleta',
    edicoes: ['orvel', 'quiro'],
    nota: {
      pt: 'Acabou de se registar: ainda não completou o perfil.',
      en: 'Has just signed up: the profile is still to be completed.',
    },
  },
  {
    quem: 'helena',
    nome: 'Helena Carvalhal',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: { pt: 'Encarregada de educação da Inês.', en: 'Guardian of Inês.' },
  },
  {
    quem: 'vasco',
    nome: 'Vasco Pimenta',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: {
      pt: 'Ainda sem educando ligado; o pedido do Duarte está no correio dele.',
      en: "No child linked yet; Duarte's request is in his mail.",
    },
  },
  {
    quem: 'olga',
    nome: 'Olga Nogueira',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: {
      pt: 'Encarregada de educação do Tomás; fala com a fisioterapeuta dele.',
      en: 'Guardian of Tomás; writes to his physiotherapist.',
    },
  },
  {
    quem: 'paulo',
    nome: 'Paulo Sequeira',
    perfil: 'encarregado',
    edicoes: ['quiro', 'orvel'],
    nota: {
      pt: 'Encarregado de educação da Matilde; tem o email por confirmar.',
      en: 'Guardian of Matilde; the e-mail address is still to be confirmed.',
    },
    emailConfirmado: false,
  },
  {
    quem: 'gabriel',
    nome: 'Gabriel Serrano',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: {
      pt: 'Acabou de fazer 18 anos: responde agora por si, e já não a mãe, Teresa.',
      en: 'Has just turned 18: now answers for himself, and no longer his mother, Teresa.',
    },
    clube: 'União do Vale',
  },
  {
    quem: 'teresa',
    nome: 'Teresa Serrano',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: {
      pt: 'Encarregada de educação do Gabriel até ele fazer 18 anos, há dias.',
      en: 'Guardian of Gabriel until he turned 18, days ago.',
    },
  },
  {
    quem: 'filipa',
    nome: 'Filipa Andrade',
    perfil: 'fisio',
    edicoes: ['orvel', 'brenn'],
    nota: { pt: 'Fisioterapeuta do clube.', en: "The club's physiotherapist." },
    clube: 'Atlético da Ribeira',
    verificado: true,
  },
  {
    quem: 'nuno',
    nome: 'Nuno Barreto',
    perfil: 'fisio',
    edicoes: ['orvel', 'brenn'],
    nota: {
      pt: 'Fisioterapeuta com a conta por verificar; tem alguns dias para enviar o documento.',
      en: 'Physiotherapist whose account is not verified yet; has a few days to send the document.',
    },
    graca: 12,
  },
  {
    quem: 'jorge',
    nome: 'Jorge Lacerda',
    perfil: 'dirigente',
    edicoes: ['orvel', 'brenn'],
    nota: { pt: 'Dirige o Atlético da Ribeira.', en: 'Runs Atlético da Ribeira.' },
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'sonia',
    nome: 'Sónia Batalha',
    perfil: 'administrativo',
    edicoes: ['brenn'],
    nota: { pt: 'Trata da secretaria do clube.', en: "Runs the club's office." },
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'alice',
    nome: 'Alice Monteiro',
    perfil: 'treinador',
    edicoes: ['orvel', 'brenn', 'quiro'],
    nota: { pt: 'Administradora do serviço.', en: 'Administrator of the service.' },
    is_admin: true,
    verificado: true,
  },
  {
    quem: 'graca',
    nome: 'Graça Meireles',
    perfil: 'dirigente',
    edicoes: ['orvel', 'brenn'],
    nota: {
      pt: 'Dirigente ainda sem clube registado; tem o email por confirmar.',
      en: 'Director with no club registered yet; the e-mail address is still to be confirmed.',
    },
    emailConfirmado: false,
  },
  {
    quem: 'henrique',
    nome: 'Henrique Sarmento',
    perfil: 'treinador',
    edicoes: ['orvel', 'brenn'],
    nota: {
      pt: 'Coordena o futebol do Atlético da Ribeira e da União do Vale.',
      en: 'Coordinates the football of Atlético da Ribeira and União do Vale.',
    },
    papel_pretendido: 'coordenador',
    verificado: true,
  },
  {
    quem: 'amelia',
    nome: 'Amélia Rocha',
    perfil: 'dirigente',
    edicoes: ['brenn'],
    nota: { pt: 'Dirige a União do Vale.', en: 'Runs União do Vale.' },
    clube: 'União do Vale',
  },
  {
    quem: 'otavio',
    nome: 'Otávio Brandão',
    perfil: 'administrativo',
    edicoes: ['brenn'],
    nota: { pt: 'Trata da secretaria da União do Vale.', en: 'Runs the office of União do Vale.' },
    clube: 'União do Vale',
  },
];
