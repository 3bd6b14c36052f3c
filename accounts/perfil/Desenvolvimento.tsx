import { StyleSheet, View } from 'react-native';
import { setAtletaSexo } from '@/data/store';
import type { Atleta, Medicao, Sexo } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Icon, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Caixa, TextoDaCaixa, TituloDaCaixa } from '../home/Caixa';
import { useCoresDeEstado } from './cores';
import { PerfilEscolha } from './Escolha';
import type { MudarAtleta } from './estado';
import { type Medida, UNIDADES } from './medidas';

const SEXOS = { M: 'perfil.masculino', F: 'perfil.feminino' } as const satisfies Record<Sexo, string>;

interface Props {
  atleta: Atleta;
  medicoes: readonly Medicao[];
  mudar: MudarAtleta;
}

/** The athlete's sex, and the latest height and weight. */
export function PerfilDesenvolvimento({ atleta, medicoes, mudar }: Props) {
  const { t } = useI18n();
  const { bom } = useCoresDeEstado();
  return (
    <>
      <TituloDaCaixa>{t('perfil.desenvolvimento')}</TituloDaCaixa>
      <Caixa style={{ gap: 12 }}>
        <TextoDaCaixa>{t('perfil.sexoSub')}</TextoDaCaixa>
        <PerfilEscolha
          suave
          titulo={t('onboarding.labelSexo')}
          opcoes={(Object.keys(SEXOS) as Sexo[]).map((valor) => ({ valor, label: t(SEXOS[valor]) }))}
          valor={atleta.sexo}
          onEscolher={(sexo) => mudar({ sexo }, setAtletaSexo(atleta.id, sexo))}
        />
      </Caixa>
      <TituloDaCaixa>{t('perfil.minhasMedicoes')}</TituloDaCaixa>
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <Atual tipo="altura" medicao={medicoes.find(({ tipo }) => tipo === 'altura')} />
        <Atual tipo="peso" medicao={medicoes.find(({ tipo }) => tipo === 'peso')} />
      </View>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Icon name="lock" size={15} color={bom} />
        <View style={{ flex: 1 }}>
          <TextoDaCaixa>{t('perfil.privado')}</TextoDaCaixa>
        </View>
      </View>
    </>
  );
}

function Atual({ tipo, medicao }: { tipo: Medida; medicao: Medicao | undefined }) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  return (
    <Caixa style={estilos.atual}>
      <Text style={{ fontSize: 12, color: tokens.textMuted }}>{t(`perfil.${tipo}`)}</Text>
      <Text style={{ fontSize: 24, fontWeight: 800, color: tokens.text }}>
        {medicao ? medicao.valor : '—'}
        {medicao && <Text style={{ fontSize: 13, color: tokens.textMuted }}> {UNIDADES[tipo]}</Text>}
      </Text>
      <Text style={{ fontSize: 11, color: tokens.textMuted }}>
        {medicao ? t('perfil.medidoA', { data: medicao.medido_em }) : t('perfil.semRegisto')}
      </Text>
    </Caixa>
  );
}

// The date stands in one line on a small phone too.
const estilos = StyleSheet.create({ atual: { flex: 1, gap: 4, paddingHorizontal: 10 } });
