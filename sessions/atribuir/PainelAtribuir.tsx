import { groupByEscalao } from '@/data/escaloes';
import { useI18n } from '@/shell/i18n';
import {
  Carregado,
  Cartao,
  Escolha,
  Espera,
  Fila,
  Pilha,
  PrimaryButton,
  SecondaryButton,
  SemRegistos,
  Text,
} from '@/ui';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { AVista } from '../AVista';
import { DiaDoTreino } from '../DiaDoTreino';
import { PainelDaEntrega } from './PainelDaEntrega';
import type { Atribuicao } from './useAtribuir';
import type { Destino } from './useDestino';

interface Props {
  atribuicao: Atribuicao;
  deslizar: (y: number) => void;
}

/** Sends the plan to an athlete or a team: through the server, or to the phones nearby. */
export function PainelAtribuir({ atribuicao, deslizar }: Props) {
  const { t } = useI18n();
  const { destino, entrega, aAtribuir, atribuirBle } = atribuicao;
  return (
    <Cartao testID="atribuir" gap={14} style={{ padding: 12 }}>
      <Escolha
        legenda
        label={t('sessaoPlano.atribuirA')}
        opcoes={[
          { value: 'atleta', label: t('sessaoPlano.umAtleta') },
          { value: 'equipa', label: t('sessaoPlano.umaEquipa') },
        ]}
        value={destino.modo}
        onChange={destino.setModo}
      />
      {destino.modo === 'atleta' ? <Atletas destino={destino} /> : <Equipas destino={destino} />}
      <DiaDoTreino label={t('sessaoPlano.data')} value={atribuicao.dia} onChange={atribuicao.setDia} />
      {entrega.ativa ? (
        <AVista key={entrega.estado?.roomCode} deslizar={deslizar}>
          <PainelDaEntrega estado={entrega.estado} aoRepetir={atribuirBle} aoTerminar={entrega.fecharBleHost} />
        </AVista>
      ) : (
        <SecondaryButton
          icon="device-mobile"
          cor="accent"
          label={t('sessaoPlano.atribuirBle')}
          onPress={atribuirBle}
          style={{ borderStyle: 'dashed', borderWidth: 1 }}
        />
      )}
      <Fila>
        <PrimaryButton
          label={t(aAtribuir ? 'sessaoPlano.aAtribuir' : 'sessaoPlano.atribuir')}
          onPress={atribuicao.atribuir}
          style={{ flex: 1 }}
        />
        <SecondaryButton label={t('common.cancel')} onPress={atribuicao.alternar} />
      </Fila>
    </Cartao>
  );
}

function Atletas({ destino: { atletas, escolhido, tocar } }: { destino: Destino }) {
  const { t } = useI18n();
  if (atletas.dados?.length === 0) {
    return (
      <SemRegistos pequeno>
        <Text letra="nota">{t('sessaoPlano.semAtletasLigados')}</Text>
      </SemRegistos>
    );
  }
  return (
    <Carregado carga={atletas} espera={<Espera pequena />}>
      {(comConta) => {
        const nomeDe = nomesDistintos(comConta);
        return groupByEscalao(comConta).map(({ escalao, atletas: grupo }) => (
          <Pilha key={escalao} gap={6}>
            <Text letra="miudo" cor="accent" peso={700}>
              {escalao.toUpperCase()}
            </Text>
            <Escolha
              label={escalao || t('sessaoPlano.umAtleta')}
              opcoes={grupo.map((atleta) => ({ value: atleta.id, label: nomeDe(atleta) }))}
              value={escolhido}
              onChange={tocar}
            />
          </Pilha>
        ));
      }}
    </Carregado>
  );
}

function Equipas({ destino: { equipas, escolhido, tocar } }: { destino: Destino }) {
  const { t } = useI18n();
  if (equipas.estado === 'carregar') return <Espera pequena />;
  if (!equipas.dados?.length) return <Text letra="nota">{t('sessaoPlano.semEquipas')}</Text>;
  return (
    <Escolha
      label={t('sessaoPlano.umaEquipa')}
      opcoes={equipas.dados.map(({ routeId, teamId, name }) => ({
        value: routeId,
        label: teamId === null ? `${name} ${t('sessaoPlano.porSincronizar')}` : name,
      }))}
      value={escolhido}
      onChange={tocar}
    />
  );
}
