import { MAXIMOS_DA_EQUIPA } from '@/data/api/maximos';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { Input } from '@/ui';
import { ClubePicker } from './ClubePicker';
import type { CamposDaEquipa } from './mudancas';

interface Props {
  /** The dictionary of the screen on which the form stands. */
  textos: 'atletas' | 'equipa';
  campos: CamposDaEquipa;
  mudar: (novos: Partial<CamposDaEquipa>) => void;
}

/** A team's name, description and club. A text longer than the server takes would wait in the outbox for ever. */
export function Campos({ textos, campos, mudar }: Props) {
  const { t } = useI18n();
  const token = useLogin()?.token ?? null;
  return (
    <>
      <Input
        placeholder={t(`${textos}.teamName`)}
        maxLength={MAXIMOS_DA_EQUIPA.nome}
        value={campos.name}
        onChangeText={(name) => mudar({ name })}
      />
      <Input
        placeholder={t(`${textos}.descriptionOptional`)}
        maxLength={MAXIMOS_DA_EQUIPA.descricao}
        value={campos.description}
        onChangeText={(description) => mudar({ description })}
      />
      <ClubePicker token={token} value={campos.clubeId} onChange={(clubeId, clube) => mudar({ clubeId, clube })} />
    </>
  );
}
