import type { Textos } from '@/shell/textos';

export const perfilTreinador = {
  title: { pt: 'O meu perfil', en: 'My profile' },
  treinador: { pt: 'Treinador', en: 'Coach' },
  nomeVazio: { pt: 'O nome não pode ficar vazio.', en: "The name can't be empty." },
  falhaGuardar: { pt: 'Falha ao guardar.', en: "Couldn't save." },
  semPermissao: { pt: 'Sem permissão', en: 'No permission' },
  semPermissaoFoto: {
    pt: 'Precisamos de aceder às fotos para mudares o avatar.',
    en: 'We need access to your photos to change the avatar.',
  },
  falhaEnviarFoto: { pt: 'Falha ao enviar a foto.', en: "Couldn't upload the photo." },
  removerFoto: { pt: 'Remover foto', en: 'Remove photo' },
  removerFotoQ: { pt: 'Queres remover a tua foto de perfil?', en: 'Do you want to remove your profile photo?' },
  falhaRemoverFoto: { pt: 'Falha ao remover a foto.', en: "Couldn't remove the photo." },
  verificado: { pt: '✓ VERIFICADO', en: '✓ VERIFIED' },
  dadosPessoais: { pt: 'Dados pessoais', en: 'Personal details' },
  nome: { pt: 'Nome', en: 'Name' },
  telefone: { pt: 'Telefone', en: 'Phone' },
  clubeContexto: { pt: 'Clube / contexto', en: 'Club / context' },
  email: { pt: 'Email', en: 'Email' },
  emailHint: {
    pt: 'O email não se altera aqui: é o teu início de sessão.',
    en: "The email can't be changed here: it's your sign-in.",
  },
  verificacaoProfissional: { pt: 'Verificação profissional', en: 'Professional verification' },
  perfilVerificado: { pt: 'Perfil verificado', en: 'Profile verified' },
  perfilVerificadoSub: { pt: 'acesso a análise técnica ativo', en: 'technical analysis access active' },
  perfilEmVerificacao: { pt: 'Perfil em verificação', en: 'Profile under verification' },
  perfilEmVerificacaoSub: {
    pt: 'submete um documento para ativar a análise técnica →',
    en: 'submit a document to activate technical analysis →',
  },
  editarPerfil: { pt: 'Editar perfil', en: 'Edit profile' },
} as const satisfies Textos;
