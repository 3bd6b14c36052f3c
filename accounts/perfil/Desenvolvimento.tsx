import { setAtletaSexo } from '@/data/store';
import type { Atleta, Medicao } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, escreverNumero, Fila, Icon, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { semPartir } from '@/ui/semPartir';
import type { MudarAtleta } from './cargas';
import { type Medida, UNIDADES } from './medidas';

interface Props {
  atleta: Atleta;
  medicoes: readonly Medicao[];
  mudar: MudarAtleta;
}

/** The athlete's sex, and the latest height and weight. */
export function Desenvolvimento({ atleta, medicoes, mudar }: Props) {
  const { t } = useI18n();
  return (
    <>
      <Text role="heading" letra="titulo">
        {t('perfil.desenvolvimento')}
      </Text>
      <Cartao gap={12}>
        <Text letra="nota">{t('perfil.sexoSub')}</Text>
        <Escolha
          suave
          forma="segmentos"
          label={t('onboarding.labelSexo')}
          opcoes={[
            { value: 'M', label: t('perfil.masculino') },
            { value: 'F', label: t('perfil.feminino') },
          ]}
          value={atleta.sexo}
          onChange={(sexo) => mudar({ sexo }, setAtletaSexo(atleta.id, sexo))}
        />
      </Cartao>
      <Text role="heading" letra="titulo">
        {t('perfil.minhasMedicoes')}
      </Text>
      <Fila gap={10} style={{ alignItems: 'stretch' }}>
        <Atual tipo="altura" medicoes={medicoes} />
        <Atual tipo="peso" medicoes={medicoes} />
      </Fila>
      <Fila>
        <Icon name="lock" size={15} cor="bom" />
        <Text letra="nota" style={{ flex: 1 }}>
          {t('perfil.privado')}
        </Text>
      </Fila>
    </>
  );
}

function Atual({ tipo, medicoes }: { tipo: Medida; medicoes: readonly Medicao[] }) {
  const { t } = useI18n();
  const ultima = medicoes.find((medicao) => medicao.tipo === tipo);
  return (
    // Narrow margins keep the date in one line on a small phone.
    <Cartao gap={4} style={{ flex: 1, paddingHorizontal: 10 }}>
      <Text letra="detalhe">{t(`perfil.${tipo}`)}</Text>
      <Text letra="figura">
        {ultima ? escreverNumero(ultima.valor) : '—'}
        {ultima && (
          <Text letra="corpo" cor="textMuted">
            {' '}
            {UNIDADES[tipo]}
          </Text>
        )}
      </Text>
      <Text letra="miudo">
        {ultima ? semPartir(t('perfil.medidoA', { data: diaMesAno(ultima.medido_em) })) : t('perfil.semRegisto')}
      </Text>
    </Cartao>
  );
}
