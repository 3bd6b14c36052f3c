/*
 * Words a clinical state through a key built from `estado`, passing `label` along.
 */
import type { EstadoClinico } from '@/data/api';
import { nomeDoServidor } from './nomeDoServidor';

export const textoDoEstadoClinico = ({ estado, label }: Pick<EstadoClinico, 'estado' | 'label'>): string =>
  nomeDoServidor(`atleta.clinico_${estado}`, label);
