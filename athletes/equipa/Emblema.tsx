import { Avatar, Icon } from '@/ui';

/** A team's emblem; a shield while there is none, or it doesn't come. */
export const Emblema = ({ uri, size, aFazer }: { uri: string | null; size: number; aFazer?: boolean }) => (
  <Avatar quadrado uri={uri} size={size} aFazer={aFazer}>
    <Icon name="shield" size={size / 2} cor="bom" />
  </Avatar>
);
