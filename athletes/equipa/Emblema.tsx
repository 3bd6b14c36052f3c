import type { ComponentProps } from 'react';
import { Avatar, Icon } from '@/ui';

type Props = Pick<ComponentProps<typeof Avatar>, 'uri' | 'aFazer' | 'aoSaber'> & { size: number };

/** A team's emblem; a shield while there is none, or it doesn't come. */
export const Emblema = (props: Props) => (
  <Avatar quadrado {...props}>
    <Icon name="shield" size={props.size / 2} cor="bom" />
  </Avatar>
);
