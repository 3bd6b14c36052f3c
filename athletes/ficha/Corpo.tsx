import { useWindowDimensions } from 'react-native';
import type { Medicao } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, escreverNumero, Fila, Icon, Input, Linha, PrimaryButton, Resto, Separador, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { diaMesAno } from '@/ui/datas';
import { EvolucaoChart } from '@/ui/EvolucaoChart';
import { semPartir } from '@/ui/semPartir';
import { serieDe } from '../medicoes';
import { Nota, Privado } from '../Nota';
import type { DadosDaFicha } from './lerFicha';
import { Maturacao } from './Maturacao';
import { type DiaMedido, medidasDoCorpo, type Variacao } from './medidasDoCorpo';
import { Prescrito } from './Prescrito';
import { Lista, Seccao } from './pecas';
import { podeConvidar, registos } from './regras';
import type { Convite } from './useConvite';

interface Props {
  ficha: DadosDaFicha;
  convite: Convite;
  /** The measurements that the chart shows. */
  serie: Medicao['tipo'];
  onSerie: (tipo: Medicao['tipo']) => void;
}

/** How an athlete grows. The measurements are recorded elsewhere and come by the sync. */
export function Corpo({ ficha: { atletaId, atleta, medicoes }, convite, serie, onSerie }: Props) {
  const { t } = useI18n();
  const { alturas, altura, peso, imc, historico } = medidasDoCorpo(medicoes);
  const curva = serieDe(medicoes, serie);
  return (
    <>
      <Seccao title={t('atleta.currentMeasurements')}>
        <Fila gap={6} style={{ alignItems: 'stretch' }}>
          <Medida label={t('atleta.height')} unidade="cm" {...altura} />
          <Medida label={t('atleta.weight')} unidade="kg" {...peso} />
          <Medida label={t('atleta.bmi')} valor={imc} />
        </Fila>
      </Seccao>
      <Resto>
        {atleta && podeConvidar(atleta) && <Encarregado convite={convite} />}
        <Prescrito atletaId={atletaId} />
        <Maturacao atleta={atleta} alturas={alturas} />
        <Seccao title={t('atleta.growth')}>
          <Cartao gap={12}>
            <Fila quebra entre>
              <Text letra="forte">{registos(curva.length)}</Text>
              <Escolha
                label={t('atleta.growth')}
                opcoes={[
                  { value: 'altura', label: t('atleta.height') },
                  { value: 'peso', label: t('atleta.weight') },
                ]}
                value={serie}
                onChange={onSerie}
              />
            </Fila>
            <EvolucaoChart
              values={curva.map(({ valor }) => valor)}
              dias={curva.map(({ medido_em }) => medido_em)}
              escrever={(valor) => `${escreverNumero(valor)} ${serie === 'altura' ? 'cm' : 'kg'}`}
              emptyLabel={t(curva.length ? 'atleta.oneMeasurement' : 'atleta.noMeasurements')}
            />
            <Nota texto={t('atleta.growthNote')} />
          </Cartao>
        </Seccao>
        <Historico dias={historico} />
        <Privado texto={t('atleta.bodyFence')} />
      </Resto>
    </>
  );
}

interface MedidaProps {
  label: string;
  valor: number | string | undefined;
  unidade?: string;
  variacao?: Variacao | null;
}

function Medida({ label, valor, unidade, variacao }: MedidaProps) {
  const { t } = useI18n();
  const { letra } = useAspeto();
  // The arrow stays beside its figure where the two facts don't fit on one line.
  const estreito = useWindowDimensions().width < 360 * letra;
  const quando =
    variacao &&
    semPartir(
      variacao.meses === undefined
        ? t('atleta.overDays', { n: variacao.dias })
        : t('atleta.overMonths', { n: variacao.meses }),
    );
  return (
    <Cartao gap={3} style={{ flex: 1, alignItems: 'center', paddingHorizontal: 4, paddingVertical: 12 }}>
      <Text letra="destaque" centro>
        {valor === undefined ? '—' : escreverNumero(valor)}
        {valor !== undefined && !!unidade && (
          <Text letra="miudo" peso={500}>
            {' '}
            {unidade}
          </Text>
        )}
      </Text>
      <Text letra="detalhe">{label}</Text>
      {variacao && (
        <Fila gap={3} style={{ justifyContent: 'center' }}>
          <Icon name={variacao.d > 0 ? 'trending-up' : 'trending-down'} size={12} cor="bom" />
          <Text letra="miudo" peso={600} cor="bom" centro style={{ flexShrink: 1 }}>
            {`${variacao.d > 0 ? '+' : ''}${escreverNumero(variacao.d)}${estreito ? '\n' : ' '}${quando}`}
          </Text>
        </Fila>
      )}
    </Cartao>
  );
}

function Encarregado({ convite }: { convite: Convite }) {
  const { t } = useI18n();
  return (
    <Seccao title={t('atleta.parentGuardian')}>
      <Cartao gap={10}>
        <Text letra="nota">{t('atleta.parentInviteBody')}</Text>
        <Input
          aria-label={t('atleta.parentEmail')}
          placeholder={t('atleta.parentEmail')}
          inputMode="email"
          autoCapitalize="none"
          autoCorrect={false}
          value={convite.email}
          onChangeText={convite.setEmail}
        />
        <PrimaryButton
          label={t(convite.aEnviar ? 'atleta.sending' : 'atleta.inviteParent')}
          onPress={convite.convidarEncarregado}
        />
      </Cartao>
    </Seccao>
  );
}

const medidasDoDia = ({ altura, peso }: DiaMedido) =>
  `${altura === undefined ? '—' : `${escreverNumero(altura)} cm`}${peso === undefined ? '' : `  ·  ${escreverNumero(peso)} kg`}`;

function Historico({ dias }: { dias: readonly DiaMedido[] }) {
  const { t } = useI18n();
  return (
    <Seccao title={t('atleta.history')}>
      {dias.length ? (
        <Cartao style={{ paddingVertical: 6 }}>
          <Lista itens={dias} chave={({ dia }) => dia} entre={Separador}>
            {(medido) => <Linha simples icon="ruler-2" title={medidasDoDia(medido)} subtitle={diaMesAno(medido.dia)} />}
          </Lista>
        </Cartao>
      ) : (
        <Text letra="nota">{t('atleta.historyEmpty')}</Text>
      )}
    </Seccao>
  );
}
