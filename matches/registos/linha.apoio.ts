import type { LinhaDeConvocatoria } from '@/data/api';

/** A called-up athlete who hasn't answered, and whose id is their name. */
export const linha = (nome: string, campos: Partial<LinhaDeConvocatoria> = {}): LinhaDeConvocatoria => ({
  atleta_id: nome,
  atleta: { nome },
  estado: 'convocado',
  resposta: 'pendente',
  resposta_motivo: null,
  resposta_papel: null,
  presente: null,
  numero: null,
  titular: false,
  slot: null,
  capitao: false,
  minutos: null,
  golos_sofridos: null,
  ...campos,
});
