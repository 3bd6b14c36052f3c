import { Badge } from '@/ui';

/** Stands at an athlete's name in a list. */
export const Restricao = ({ texto }: { texto: string }) => (
  <Badge tone="outline" cor="#4A8FD0" icon="alert-triangle" label={texto} />
);
