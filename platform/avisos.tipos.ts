/**
 * Shapes shared by both halves of the notices; `quando.tipo` tells a daily time from a single
 * date.
 */
export type PermissaoDeAvisos = 'granted' | 'denied' | 'undetermined';

/** A notice that was tapped. */
export interface AvisoTocado {
  id: string;
  data: Record<string, unknown>;
}

export interface AvisoAgendado {
  id: string;
  titulo: string;
  corpo: string;
  canal: string;
  quando: { tipo: 'diario'; hora: number; minuto: number } | { tipo: 'data'; data: Date };
}
