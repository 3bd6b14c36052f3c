import type { Perfil } from '@/data/produto';

/** They are only sample data: everybody knows it, and the start page shows it. */
export const PALAVRA_PASSE = 'treino123';

export interface Pessoa {
  /** First part of the host names of this person's phones, and of the e-mail address. */
  quem: string;
  nome: string;
  perfil: Perfil;
  edicoes: readonly ('orvel' | 'brenn' | 'quiro')[];
  nota: string;
  clube?: string;
  papel_pretendido?: 'adjunto' | 'coordenador';
  is_admin?: boolean;
  verificado?: boolean;
  emailConfirmado?: false;
  /** Days of the grace period that are left. */
  graca?: number;
}

export const PESSOAS: readonly Pessoa[] = [
  {
    quem: 'ana',
    nome: 'Ana Figueiredo',
    perfil: 'treinador_gr',
    edicoes: ['orvel', 'brenn'],
    nota: 'Treina os guarda-redes de dois clubes; tem plantel, equipas e atletas ligados.',
    clube: 'Atlético da Ribeira',
    verificado: true,
  },
  {
    quem: 'bartolomeu',
    nome: 'Bartolomeu Vasconcelos de Albuquerque e Magalhães',
    perfil: 'treinador_gr',
    edicoes: ['orvel', 'brenn'],
    nota: 'Nome comprido; tem alguns dias para enviar o documento.',
    clube: 'Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra',
    graca: 9,
  },
  {
    quem: 'rui',
    nome: 'Rui Tavares',
    perfil: 'treinador',
    edicoes: ['brenn'],
    nota: 'Treinador principal de uma equipa de campo.',
    clube: 'Atlético da Ribeira',
    verificado: true,
  },
  {
    quem: 'sergio',
    nome: 'Sérgio Valente',
    perfil: 'treinador',
    edicoes: ['brenn'],
    nota: 'Adjunto do Rui, com a conta verificada; regista os jogos no banco.',
    clube: 'Atlético da Ribeira',
    papel_pretendido: 'adjunto',
    verificado: true,
  },
  {
    quem: 'carla',
    nome: 'Carla Mourão',
    perfil: 'treinador',
    edicoes: ['brenn'],
    nota: 'Registou-se como adjunta e espera que a nomeiem; a conta ainda está por verificar.',
    papel_pretendido: 'adjunto',
  },
  {
    quem: 'tomas',
    nome: 'Tomás Nogueira',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: 'Guarda-redes de 17 anos, ligado à Ana, com muitos resultados.',
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'leonor',
    nome: 'Leonor Salgado',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: 'Sénior, com um pedido de ligação à Ana por responder.',
    clube: 'União do Vale',
  },
  {
    quem: 'ines',
    nome: 'Inês Carvalhal',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: 'Tem 12 anos; a mãe, Helena, autorizou a conta.',
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'duarte',
    nome: 'Duarte Pimenta',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: 'Ainda não tem autorização do encarregado: nada dele fica no servidor, e começa por completar o perfil.',
  },
  {
    quem: 'matilde',
    nome: 'Matilde Sequeira',
    perfil: 'atleta',
    edicoes: ['quiro'],
    nota: 'Média de 16 anos.',
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'novato',
    nome: 'Simão Novais',
    perfil: 'atleta',
    edicoes: ['orvel', 'quiro'],
    nota: 'Acabou de se registar: ainda não completou o perfil.',
  },
  {
    quem: 'helena',
    nome: 'Helena Carvalhal',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: 'Encarregada de educação da Inês.',
  },
  {
    quem: 'vasco',
    nome: 'Vasco Pimenta',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: 'Ainda sem educando ligado; o pedido do Duarte está no correio dele.',
  },
  {
    quem: 'olga',
    nome: 'Olga Nogueira',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: 'Encarregada de educação do Tomás, que faz 18 anos em março de cada época.',
  },
  {
    quem: 'paulo',
    nome: 'Paulo Sequeira',
    perfil: 'encarregado',
    edicoes: ['quiro', 'orvel'],
    nota: 'Encarregado de educação da Matilde.',
  },
  {
    quem: 'gabriel',
    nome: 'Gabriel Serrano',
    perfil: 'atleta',
    edicoes: ['orvel'],
    nota: 'Acabou de fazer 18 anos: responde agora por si, e já não a mãe, Teresa.',
    clube: 'União do Vale',
  },
  {
    quem: 'teresa',
    nome: 'Teresa Serrano',
    perfil: 'encarregado',
    edicoes: ['orvel', 'quiro'],
    nota: 'Encarregada de educação do Gabriel até ele fazer 18 anos, há dias.',
  },
  {
    quem: 'filipa',
    nome: 'Filipa Andrade',
    perfil: 'fisio',
    edicoes: ['orvel', 'brenn'],
    nota: 'Fisioterapeuta do clube.',
    clube: 'Atlético da Ribeira',
    verificado: true,
  },
  {
    quem: 'nuno',
    nome: 'Nuno Barreto',
    perfil: 'fisio',
    edicoes: ['orvel', 'brenn'],
    nota: 'Fisioterapeuta com a conta por verificar; tem alguns dias para enviar o documento.',
    graca: 12,
  },
  {
    quem: 'jorge',
    nome: 'Jorge Lacerda',
    perfil: 'dirigente',
    edicoes: ['orvel', 'brenn'],
    nota: 'Dirige o Atlético da Ribeira.',
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'sonia',
    nome: 'Sónia Batalha',
    perfil: 'administrativo',
    edicoes: ['brenn'],
    nota: 'Trata da secretaria do clube.',
    clube: 'Atlético da Ribeira',
  },
  {
    quem: 'alice',
    nome: 'Alice Monteiro',
    perfil: 'treinador',
    edicoes: ['orvel', 'brenn', 'quiro'],
    nota: 'Administradora do serviço.',
    is_admin: true,
    verificado: true,
  },
  {
    quem: 'graca',
    nome: 'Graça Meireles',
    perfil: 'dirigente',
    edicoes: ['orvel', 'brenn'],
    nota: 'Dirigente ainda sem clube registado; tem o email por confirmar.',
    emailConfirmado: false,
  },
  {
    quem: 'henrique',
    nome: 'Henrique Sarmento',
    perfil: 'treinador',
    edicoes: ['orvel', 'brenn'],
    nota: 'Coordena o futebol do Atlético da Ribeira e da União do Vale.',
    papel_pretendido: 'coordenador',
    verificado: true,
  },
  {
    quem: 'amelia',
    nome: 'Amélia Rocha',
    perfil: 'dirigente',
    edicoes: ['brenn'],
    nota: 'Dirige a União do Vale.',
    clube: 'União do Vale',
  },
  {
    quem: 'otavio',
    nome: 'Otávio Brandão',
    perfil: 'administrativo',
    edicoes: ['brenn'],
    nota: 'Trata da secretaria da União do Vale.',
    clube: 'União do Vale',
  },
];
