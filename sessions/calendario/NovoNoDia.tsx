import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { SessionPlan } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Aviso, Fila, Icon, Label, Pilha, PrimaryButton, SearchField, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { comAlfa } from '@/ui/cor';
import { agendarPlano } from '../agendarPlano';
import { Folha } from './Folha';
import { CORES } from './grupos';

const MODOS = {
  agendar: {
    icon: 'calendar-plus',
    cor: CORES.sessao,
    titulo: 'calendario.scheduleSession',
    texto: 'calendario.scheduleSessionSub',
  },
  atribuir: { icon: 'send', cor: 'accent', titulo: 'calendario.assignTraining', texto: 'calendario.assignTrainingSub' },
} as const;
type Modo = keyof typeof MODOS;

interface Props {
  dia: string;
  nome: string;
  planos: readonly SessionPlan[];
  aoFechar: () => void;
  aoMudar: () => void;
}

/** Schedules a plan on a day, or leads on to assigning it for that day. */
export function NovoNoDia({ dia, nome, planos, aoFechar, aoMudar }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const [modo, setModo] = useState<Modo | 'menu'>('menu');
  const [planoId, escolher] = useState<string | null>(null);
  const [procura, setProcura] = useState('');
  const plano = planos.find(({ id }) => id === planoId);
  const achados = planos.filter(({ nome }) => nome.toLowerCase().includes(procura.trim().toLowerCase()));

  const agendar = useAcaoLocal(async (escolhido: SessionPlan) => {
    await agendarPlano(escolhido, dia);
    aoFechar();
    aoMudar();
  });
  const continuar = () => {
    if (!plano) return;
    if (modo === 'agendar') return void agendar.fazer(plano);
    aoFechar();
    abrir('sessao-plano', { id: plano.id, date: dia });
  };

  const botao = modo !== 'menu' && (
    <PrimaryButton
      label={t(modo === 'atribuir' ? 'calendario.continueToAssign' : 'calendario.continue')}
      aFazer={agendar.aFazer}
      onPress={continuar}
      style={!plano && { opacity: 0.5 }}
    />
  );
  return (
    <Folha titulo={t('calendario.newOnDay', { dia: nome })} aoFechar={aoFechar} botao={botao}>
      <View>
        <Label campo>{t('calendario.whatToDo')}</Label>
        <Fila role="radiogroup" aria-label={t('calendario.whatToDo')} style={{ alignItems: 'stretch' }}>
          {(['agendar', 'atribuir'] as const).map((um) => (
            <CartaoDoModo key={um} modo={um} ativo={um === modo} onPress={() => setModo(um)} />
          ))}
        </Fila>
      </View>
      {modo !== 'menu' && (
        <View>
          <Label campo>{t('calendario.choosePlan')}</Label>
          <SearchField value={procura} onChangeText={setProcura} placeholder={t('calendario.searchPlan')} />
          <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={{ maxHeight: 200, marginTop: 6 }}>
            <Pilha role="radiogroup" aria-label={t('calendario.choosePlan')} gap={0}>
              {achados.map((um) => (
                <LinhaDoPlano key={um.id} plano={um} ativo={um === plano} onPress={() => escolher(um.id)} />
              ))}
            </Pilha>
            {achados.length === 0 && <Aviso texto={t('calendario.noPlans')} />}
          </ScrollView>
        </View>
      )}
    </Folha>
  );
}

interface OpcaoProps {
  ativo: boolean;
  onPress: () => void;
}

function CartaoDoModo({ modo, ativo, onPress }: OpcaoProps & { modo: Modo }) {
  const { t } = useI18n();
  const { pintar } = useAspeto();
  const { icon, cor, titulo, texto } = MODOS[modo];
  const tons = { borderColor: comAlfa(pintar(cor), ativo ? 1 : 0.25), backgroundColor: comAlfa(pintar(cor), 0.06) };
  return (
    <Toque role="radio" aria-checked={ativo} onPress={onPress} style={[estilos.modo, tons]}>
      <Icon name={icon} size={20} cor={cor} />
      <Text letra="forte">{t(titulo)}</Text>
      <Text letra="miudo">{t(texto)}</Text>
    </Toque>
  );
}

function LinhaDoPlano({ plano, ativo, onPress }: OpcaoProps & { plano: SessionPlan }) {
  const { pintar } = useAspeto();
  return (
    <Toque role="radio" aria-checked={ativo} onPress={onPress} style={estilos.plano}>
      <Pilha gap={1} style={{ flex: 1 }}>
        <Text letra="forte">{plano.nome}</Text>
        {!!plano.escalao && <Text letra="miudo">{plano.escalao}</Text>}
      </Pilha>
      <View
        style={[estilos.marca, { borderWidth: ativo ? 6 : 1.5, borderColor: pintar(ativo ? 'accent' : 'textMuted') }]}
      />
    </Toque>
  );
}

const estilos = StyleSheet.create({
  modo: { flex: 1, gap: 3, padding: 11, borderRadius: 12, borderWidth: 1.5 },
  plano: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 45, paddingHorizontal: 4 },
  marca: { width: 20, height: 20, borderRadius: 10 },
});
