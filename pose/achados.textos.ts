import type { Textos } from '@/shell/textos';

/** What an analysis finds and advises, which the rules and the service say in Portuguese. */
export const achados = {
  falta_apoios_juntos: { pt: 'apoios juntos', en: 'feet too close together' },
  falta_joelhos_esticados: { pt: 'joelhos esticados', en: 'straight knees' },
  falta_maos_caidas: { pt: 'mãos caídas', en: 'hands too low' },
  falta_assimetria: { pt: 'postura assimétrica', en: 'uneven stance' },
  falta_tronco_direito: { pt: 'tronco demasiado direito', en: 'trunk too upright' },
  falta_tronco_dobrado: { pt: 'tronco dobrado demais', en: 'trunk bent too far' },
  falta_calcanhares: { pt: 'peso nos calcanhares', en: 'weight on the heels' },
  falta_pontas: { pt: 'peso nas pontas', en: 'weight on the toes' },
  falta_valgo: { pt: 'joelhos para dentro', en: 'knees falling inwards' },
  falta_varo: { pt: 'joelhos para fora', en: 'knees pushed outwards' },
  dica_apoios_juntos: {
    pt: 'afastar um pouco mais os pés, sensivelmente à largura dos ombros',
    en: 'place the feet a little wider apart, about as wide as the shoulders',
  },
  dica_joelhos_esticados: {
    pt: 'dobrar mais os joelhos para uma posição mais baixa e pronta a reagir',
    en: 'bend the knees more, for a lower stance that is ready to react',
  },
  dica_maos_caidas: {
    pt: 'trazer as mãos para a frente, prontas para a defesa — não as deixar cair',
    en: "bring the hands forward, ready for the save — don't let them drop",
  },
  dica_assimetria: {
    pt: 'distribuir o peso igual pelos dois pés e manter os ombros nivelados',
    en: 'spread the weight evenly over both feet and keep the shoulders level',
  },
  dica_tronco_direito: {
    pt: 'inclinar um pouco o tronco para a frente, pronto para sair',
    en: 'lean the trunk forward a little, ready to come out',
  },
  dica_tronco_dobrado: {
    pt: 'endireitar um pouco o tronco — nem demasiado fechado para a frente',
    en: 'straighten the trunk a little — not too far forward',
  },
  dica_calcanhares: {
    pt: 'passar o peso para a planta dos pés, com os joelhos sobre os pés',
    en: 'shift the weight to the soles of the feet, with the knees over the feet',
  },
  dica_pontas: {
    pt: 'recuar um pouco o peso — não ficar nas pontas dos pés',
    en: "bring the weight back a little — don't stay on the toes",
  },
  dica_valgo: {
    pt: 'alinhar os joelhos sobre os pés — não os deixar cair para dentro',
    en: "line the knees up over the feet — don't let them fall inwards",
  },
  dica_varo: {
    pt: 'alinhar os joelhos sobre os pés — sem os abrir para fora',
    en: 'line the knees up over the feet — without opening them outwards',
  },
  encaminhar: { pt: 'Vale a pena um treinador ver isto', en: 'Worth having someone look at this' },
  encaminhamento: {
    pt: 'Esta observação merece a atenção de um profissional (ex.: fisioterapeuta); o vídeo pode seguir para validação.',
    en: 'This observation deserves the attention of a professional (e.g. a physiotherapist); the video can be passed on for them to confirm.',
  },
} as const satisfies Textos;
