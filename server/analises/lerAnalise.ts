import type { Db } from '@/data/db';
import { lerLinha } from '../nucleo/linhas';

/** An analysis as the sync keeps it; null until it is pushed, and a mark once it is deleted. */
export const lerAnalise = (db: Db, id: string) => lerLinha(db, 'pose_analyses', 0, id);
