import type { Textos } from '@/shell/textos';

/** What the phone itself says of a failure. The error carries the Portuguese, with a number or a name as `{x}`. */
export const falhas = {
  semLigacao: {
    pt: 'Sem ligação ao servidor. Verifica a internet.',
    en: "Can't reach the server. Check your internet connection.",
  },
  sessaoInvalida: { pt: 'Sessão inválida ou expirada.', en: 'Your session is no longer valid.' },
  sessaoExpirada: {
    pt: 'Sessão inválida ou expirada. Inicia sessão de novo.',
    en: 'Your session is no longer valid. Sign in again.',
  },
  semResposta: { pt: 'Erro {x}', en: 'Error {x}' },
  subida: { pt: 'A subida falhou ({x}).', en: 'The upload failed ({x}).' },
  upload: { pt: 'O upload falhou ({x}).', en: 'The upload failed ({x}).' },
  consulta: { pt: 'A consulta falhou ({x}).', en: "Couldn't ask for the result ({x})." },
  servicoRecusou: {
    pt: 'Autorização recusada pelo serviço de análise.',
    en: 'The analysis service refused the authorisation.',
  },
  videoLongo: {
    pt: 'Vídeo demasiado longo (máx. {x}s). Grava um clip mais curto.',
    en: 'This video is too long (max. {x}s). Record a shorter clip.',
  },
  videoGrande: { pt: 'Vídeo demasiado grande (máx. {x} MB).', en: 'This video is too big (max. {x} MB).' },
  semFicheiro: { pt: 'Sem acesso a este ficheiro.', en: "You can't open this file." },
  guardado: { pt: 'Guardado em {x}', en: 'Saved in {x}' },
  outroSeparador: {
    pt: 'A aplicação já está aberta noutro separador. Fecha-o e recarrega esta página.',
    en: 'The app is already open in another tab. Close that one and reload this page.',
  },
} as const satisfies Textos;
