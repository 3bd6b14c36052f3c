import { useState } from 'react';
import { apiListClubes, apiProporClube, type Clube } from '@/data/api';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Cartao, Escolha, Fila, Input, Label, Ligacao, Pilha, SecondaryButton, Text } from '@/ui';

interface Props {
  token: string | null;
  /** The chosen club's id; null for no club. */
  value: number | null;
  /** With the club itself, for whoever has to name it before the server does. */
  onChange: (id: number | null, clube: Clube | null) => void;
}

/** Chooses a team's club or goalkeeper school among the server's, or proposes a new one. It stores nothing. */
export function ClubePicker({ token, value, onChange }: Props) {
  const { t } = useI18n();
  const carga = useCarregarLocal(['clubes', token], async () => (token ? (await apiListClubes(token)).clubes : []), {
    esquecer: true,
  });
  const clubes = carga.dados ?? [];
  const opcoes = clubes.map(({ id, nome, tipo, proposal_status }) => ({
    value: id,
    label: [
      nome,
      tipo === 'escola' ? t('clubePicker.escolaSuffix') : '',
      proposal_status === 'pending' ? t('clubePicker.pendenteSuffix') : '',
    ].join(''),
  }));

  const escolherProposto = async (clube: Clube) => {
    await carga.recarregar();
    onChange(clube.id, clube);
  };
  return (
    <Pilha>
      <Label campo style={{ marginBottom: 0 }}>
        {t('clubePicker.label')}
      </Label>
      {carga.estado === 'erro' && !clubes.length ? (
        <Text letra="detalhe">{t('clubePicker.semRede')}</Text>
      ) : (
        <Escolha<number | null>
          suave
          label={t('clubePicker.label')}
          opcoes={[{ value: null, label: t('clubePicker.semClube') }, ...opcoes]}
          value={value}
          onChange={(id) => onChange(id, clubes.find((clube) => clube.id === id) ?? null)}
        />
      )}
      <Proposta token={token} aoPropor={escolherProposto} />
    </Pilha>
  );
}

/** The longest name that the server takes. */
const NOME_MAXIMO = 120;

function Proposta({ token, aoPropor }: { token: string | null; aoPropor: (clube: Clube) => Promise<void> }) {
  const { t } = useI18n();
  const [aberta, setAberta] = useState(false);
  const [nome, setNome] = useState('');
  const [tipo, setTipo] = useState<'clube' | 'escola'>('clube');
  const fechar = () => {
    setAberta(false);
    setNome('');
  };
  const propor = useAcaoLocal(
    async () => {
      if (!token) return appAlert(t('clubePicker.semRedeTitle'), t('clubePicker.semRedeBody'));
      const { clube } = await apiProporClube(token, { nome: nome.trim(), tipo });
      await aoPropor({ id: clube.id, nome: nome.trim(), tipo });
      fechar();
    },
    { titulo: t('clubePicker.naoDeu'), semMensagem: t('clubePicker.erroPropor') },
  );

  if (!aberta) {
    const label = t('clubePicker.proporNovo');
    return <Ligacao icon="plus" label={label} onPress={() => setAberta(true)} style={{ alignSelf: 'flex-start' }} />;
  }
  return (
    <Cartao style={{ padding: 12 }}>
      <Input placeholder={t('clubePicker.placeholder')} value={nome} onChangeText={setNome} maxLength={NOME_MAXIMO} />
      <Escolha
        suave
        forma="segmentos"
        label={t('clubePicker.proporNovo')}
        opcoes={[
          { value: 'clube', label: t('clubePicker.clube') },
          { value: 'escola', label: t('clubePicker.escolaGR') },
        ]}
        value={tipo}
        onChange={setTipo}
      />
      <Fila>
        <SecondaryButton
          cor="accent"
          label={t(propor.aFazer ? 'clubePicker.aPropor' : 'clubePicker.propor')}
          disabled={propor.aFazer || !nome.trim()}
          onPress={propor.fazer}
          style={{ flex: 1 }}
        />
        <SecondaryButton label={t('common.cancel')} onPress={fechar} style={{ flex: 1 }} />
      </Fila>
      <Text letra="miudo">{t('clubePicker.hint')}</Text>
    </Cartao>
  );
}
