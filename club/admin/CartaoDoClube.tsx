import type { ClubeAdmin } from '@/data/api';
import { emPalavras, useI18n } from '@/shell/i18n';
import { Cartao, Ligacao, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { Acoes } from '../Acoes';
import { Nome } from './Nome';
import { rotuloDoTipoDeClube } from './tiposDeClube';

interface Props {
  clube: ClubeAdmin;
  ocupado: boolean;
  editar: () => void;
  eliminar: () => void;
}

export function CartaoDoClube({ clube, ocupado, editar, eliminar }: Props) {
  const { t } = useI18n();
  const { nome, tipo, localidade, proposal_status, is_global, membros } = clube;
  const { equipas, treinadores, atletas } = membros;
  const estado = emPalavras('adminClubes.estado_', proposal_status);
  const contas = [
    t(equipas === 1 ? 'adminClubes.team' : 'adminClubes.teams', { n: equipas }),
    t(treinadores === 1 ? 'adminClubes.coach' : 'adminClubes.coaches', { n: treinadores }),
    t(atletas === 1 ? 'adminClubes.athlete' : 'adminClubes.athletes', { n: atletas }),
  ];
  return (
    <Cartao gap={4} testID="clube">
      <Nome nome={nome} depois={rotuloDoTipoDeClube(tipo, t)} />
      <Text letra="detalhe">{porPontos(localidade ?? '—', estado, is_global && t('adminClubes.global'))}</Text>
      <Text letra="miudo">{porPontos(...contas)}</Text>
      <Acoes>
        <Ligacao label={t('common.edit')} de={nome} disabled={ocupado} onPress={editar} />
        <Ligacao
          noFim
          icon="trash"
          label={t('common.delete')}
          de={nome}
          cor="mau"
          disabled={ocupado}
          onPress={eliminar}
        />
      </Acoes>
    </Cartao>
  );
}
