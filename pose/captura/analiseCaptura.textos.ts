import type { Textos } from '@/shell/textos';

export const analiseCaptura = {
  title: { pt: 'Nova análise', en: 'New analysis' },
  intro: {
    pt: 'Grava um clip curto (até {max}s) do atleta na posição de base. A app mede a postura e o resultado aparece em Análises, onde confirmas as observações e geras um plano.',
    en: 'Record a short clip (up to {max}s) of the athlete in the base position. The app measures the posture and the result appears in Pose analysis, where you confirm the observations and generate a plan.',
  },
  introAtleta: {
    pt: 'Grava um clip curto (até {max}s) da tua posição de base. A app mede a tua postura e diz-te o que podes melhorar.',
    en: 'Record a short clip (up to {max}s) of your base position. The app measures your posture and tells you what you can improve.',
  },
  atleta: { pt: 'Atleta', en: 'Athlete' },
  semAtletas: { pt: 'Sem atletas. Cria um em Atletas primeiro.', en: 'No athletes. Create one in Athletes first.' },
  vista: { pt: 'Vista', en: 'View' },
  frontal: { pt: 'Frontal', en: 'Front' },
  lateral: { pt: 'Lateral', en: 'Side' },
  frontalDica: {
    pt: 'de frente — apoios, mãos, simetria, joelhos',
    en: 'from the front — stance, hands, symmetry, knees',
  },
  lateralDica: {
    pt: 'de lado — flexão do joelho e inclinação do tronco',
    en: 'from the side — knee flexion and trunk lean',
  },
  videoBase: { pt: 'Vídeo da posição de base', en: 'Base position video' },
  videoPronto: { pt: 'vídeo pronto', en: 'video ready' },
  gravar: { pt: 'Gravar', en: 'Record' },
  galeria: { pt: 'Galeria', en: 'Gallery' },
  enviar: { pt: 'Enviar para análise', en: 'Send for analysis' },
  semPermissaoCamara: {
    pt: 'Sem permissão de câmara. Ativa-a nas definições da app.',
    en: 'No camera permission. Enable it in the app settings.',
  },
  naoAbrirCamara: {
    pt: 'Não foi possível abrir a câmara neste dispositivo.',
    en: 'Could not open the camera on this device.',
  },
  naoAbrirGaleria: { pt: 'Não foi possível abrir a galeria.', en: 'Could not open the gallery.' },
  escolheAtleta: { pt: 'Escolhe um atleta.', en: 'Choose an athlete.' },
  gravaVideo: { pt: 'Grava ou escolhe um vídeo da posição de base.', en: 'Record or choose a base position video.' },
  iniciaLogin: { pt: 'Inicia sessão para submeter.', en: 'Sign in to submit.' },
  fica: {
    pt: 'O clipe fica neste telemóvel, em «Por enviar».',
    en: 'The clip stays on this phone, under “To send”.',
  },
  porEnviar: { pt: 'Por enviar · toca num clipe e envia-o', en: 'To send · tap a clip, then send it' },
  semAtleta: { pt: 'Atleta por escolher', en: 'No athlete chosen yet' },
  apagarClipe: { pt: 'Apagar o clipe?', en: 'Delete the clip?' },
  apagarClipeBody: {
    pt: 'Ainda não foi enviado. Depois de apagado não volta.',
    en: "It hasn't been sent yet. Once deleted, it can't come back.",
  },
  falhouSubmissao: { pt: 'Falhou a submissão.', en: 'Submission failed.' },
} as const satisfies Textos;
