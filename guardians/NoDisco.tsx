import { Avatar, Icon, type IconName } from '@/ui';
import { comAlfa } from '@/ui/cor';

/** An icon on a little of its own colour, before a row's texts. */
export function NoDisco({ icon, cor }: { icon: IconName; cor: `#${string}` }) {
  return (
    <Avatar size={36} style={{ backgroundColor: comAlfa(cor, 0.12) }}>
      <Icon name={icon} size={18} cor={cor} />
    </Avatar>
  );
}
