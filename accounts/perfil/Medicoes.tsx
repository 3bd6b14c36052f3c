import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createMedicao, deleteMedicao } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Medicao } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Icon, Input, Label, lerMedida, PrimaryButton, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { DatePicker } from '@/ui/DatePicker';
import { dataLocal } from '@/ui/datas';
import { Caixa, TituloDaCaixa } from '../home/Caixa';
import { PerfilEscolha } from './Escolha';
import { type Medida, UNIDADES } from './medidas';

const MEDIDAS = ['peso', 'altura'] as const satisfies readonly Medida[];

interface Props {
  token: string;
  atletaId: string;
  medicoes: readonly Medicao[];
  recarregar: () => Promise<void>;
}

/** Takes down a height or a weight, and lists the earlier ones. */
export function PerfilMedicoes({ token, atletaId, medicoes, recarregar }: Props) {
  const { t } = useI18n();
  const [tipo, setTipo] = useState<Medida>('peso');
  const [escrito, setEscrito] = useState('');
  const [medidoEm, setMedidoEm] = useState(() => dataLocal(new Date().toISOString()));

  const mostrarEEnviar = async () => {
    await recarregar();
    runSync(token).catch(() => {}); // What was measured stays on the phone until a later run.
  };
  const { fazer: registar, aFazer } = useAcaoLocal(
    async (valor: number) => {
      await createMedicao({ atletaId, tipo, valor, medidoEm });
      setEscrito('');
      await mostrarEEnviar();
    },
    { titulo: t('perfil.naoRegistar'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const { fazer: apagar } = useAcaoLocal(
    async (id: string) => {
      await deleteMedicao(id);
      await mostrarEEnviar();
    },
    { titulo: t('perfil.naoFoiPossivel'), semMensagem: t('perfil.tentaDeNovo') },
  );

  const unidade = UNIDADES[tipo];
  const label = t(`perfil.${tipo}`);
  const enviar = () => {
    const valor = lerMedida(escrito);
    if (valor !== null) return void registar(valor);
    appAlert(t('perfil.valorInvalido'), t('perfil.valorInvalidoBody', { label: label.toLowerCase(), unidade }));
  };
  return (
    <>
      <Caixa style={{ gap: 12 }}>
        <TituloDaCaixa>{t('perfil.novaMedicao')}</TituloDaCaixa>
        <PerfilEscolha
          titulo={t('perfil.novaMedicao')}
          opcoes={MEDIDAS.map((valor) => ({
            valor,
            label: t('perfil.labelUnidade', { label: t(`perfil.${valor}`), unidade: UNIDADES[valor] }),
          }))}
          valor={tipo}
          onEscolher={setTipo}
        />
        <Input
          placeholder={t('perfil.medidaEmUnidade', { label, unidade })}
          value={escrito}
          onChangeText={setEscrito}
          inputMode="decimal"
        />
        <View>
          <Label>{t('perfil.dataMedicao')}</Label>
          <DatePicker value={medidoEm} onChange={setMedidoEm} />
        </View>
        <PrimaryButton label={t(aFazer ? 'perfil.aRegistar' : 'perfil.registar')} onPress={enviar} />
      </Caixa>
      {MEDIDAS.map((esta) => (
        <Historico
          key={esta}
          tipo={esta}
          medicoes={medicoes.filter((medicao) => medicao.tipo === esta)}
          onApagar={apagar}
        />
      ))}
    </>
  );
}

interface HistoricoProps {
  tipo: Medida;
  medicoes: readonly Medicao[];
  onApagar: (id: string) => void;
}

function Historico({ tipo, medicoes, onApagar }: HistoricoProps) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  if (medicoes.length === 0) return null;
  const label = t(`perfil.${tipo}`);
  const unidade = UNIDADES[tipo];
  const perguntar = ({ id, valor, medido_em: data }: Medicao) =>
    appAlert(
      t('perfil.apagarMedicao'),
      t('perfil.apagarMedicaoBody', { label: label.toLowerCase(), valor, unidade, data }),
      [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('perfil.apagar'), style: 'destructive', onPress: () => onApagar(id) },
      ],
    );
  return (
    <View style={{ gap: 8 }}>
      <TituloDaCaixa>{t('perfil.historico', { label })}</TituloDaCaixa>
      {medicoes.map((medicao) => (
        <Caixa key={medicao.id} style={estilos.linha}>
          <View style={{ flex: 1, gap: 2 }}>
            <Text style={{ fontSize: 14, fontWeight: 600, color: tokens.text }}>
              {medicao.valor} {unidade}
            </Text>
            <Text style={{ fontSize: 12, color: tokens.textMuted }}>{medicao.medido_em}</Text>
          </View>
          <Toque
            aria-label={`${t('perfil.apagarMedicao')}: ${medicao.valor} ${unidade}, ${medicao.medido_em}`}
            folga={12}
            onPress={() => perguntar(medicao)}
          >
            <Icon name="x" size={18} color={tokens.textMuted} />
          </Toque>
        </Caixa>
      ))}
    </View>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
});
