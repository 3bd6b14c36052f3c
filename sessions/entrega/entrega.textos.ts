/**
 * Messages for the errors that the athlete's side of a delivery reports: no link made, a greeting
 * that failed to go out, and a link lost. Each asks the athlete to move closer and try again.
 */
export const entrega = {
  semLigacao: {
    pt: 'Não foi possível ligar ao telemóvel do treinador. Aproxima-te e tenta de novo.',
    en: "Couldn't connect to the coach's phone. Move closer and try again.",
  },
  semApresentacao: {
    pt: 'O teu pedido não chegou ao telemóvel do treinador. Aproxima-te e tenta de novo.',
    en: "Your request didn't reach the coach's phone. Move closer and try again.",
  },
  ligacaoPerdida: {
    pt: 'Perdeu-se a ligação ao telemóvel do treinador. Aproxima-te e tenta de novo.',
    en: "The connection to the coach's phone was lost. Move closer and try again.",
  },
} as const;
