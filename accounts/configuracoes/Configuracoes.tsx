import { EMAIL_DE_APOIO } from '@/data/contactos';
import { definirFraseNotif, fraseNotifAtiva } from '@/shell/avisos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { appAlert, BackHeader, Escolha, Linha, Pilha, Screen } from '@/ui';
import { AlterarPassword } from './AlterarPassword';
import { Atualizacoes } from './Atualizacoes';
import { Grupo } from './Grupo';
import { Sincronizacao } from './Sincronizacao';

/** Each in its own language. */
const IDIOMAS = [
  { value: 'pt', label: 'Português' },
  { value: 'en', label: 'English' },
] as const;

export function Configuracoes() {
  const { t, lang, setLang } = useI18n();
  const lingua = useAcaoLocal(setLang);
  const tipo = useLogin()?.user.tipo;
  const privacidade = () =>
    appAlert(t('configuracoes.privacy'), t('configuracoes.privacyBody', { email: EMAIL_DE_APOIO }));
  return (
    <Screen>
      <BackHeader title={t('configuracoes.title')} />
      <Pilha gap={18}>
        <Aparencia />
        <Escolha
          legenda
          forma="segmentos"
          label={t('configuracoes.language')}
          opcoes={IDIOMAS}
          value={lang}
          onChange={lingua.fazer}
        />
        <Sincronizacao />
        <Atualizacoes />
        {tipo === 'atleta' && <FraseDoDia />}
        {tipo === 'treinador' && <Diagnostico />}
        <Grupo title={t('configuracoes.account')}>
          <AlterarPassword />
          <Linha abre icon="shield" cor="textMuted" title={t('configuracoes.privacy')} onPress={privacidade} />
        </Grupo>
      </Pilha>
    </Screen>
  );
}

function Aparencia() {
  const { t } = useI18n();
  const { pref, setPref } = useTheme();
  const temas = [
    { value: 'dark', label: t('configuracoes.dark'), icon: 'moon' },
    { value: 'light', label: t('configuracoes.light'), icon: 'sun' },
    { value: 'system', label: t('configuracoes.system'), icon: 'device-mobile' },
  ] as const;
  return (
    <Escolha
      legenda
      forma="segmentos"
      label={t('configuracoes.appearance')}
      opcoes={temas}
      value={pref}
      onChange={setPref}
    />
  );
}

function FraseDoDia() {
  const { t } = useI18n();
  const { dados: ativa = true, substituir, recarregar } = useCarregarLocal(['fraseNotif'], fraseNotifAtiva);
  const alternarFrase = (nova: boolean) => {
    void substituir(nova);
    // If the choice can't be stored, the switch goes back to what holds.
    definirFraseNotif(nova).catch(recarregar);
  };
  return (
    <Grupo title={t('configuracoes.notifications')}>
      <Linha
        icon="bulb"
        title={t('configuracoes.phraseOfDay')}
        subtitle={t('configuracoes.phraseSub')}
        ligado={ativa}
        onPress={() => alternarFrase(!ativa)}
      />
    </Grupo>
  );
}

function Diagnostico() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const linhas = [
    ['ble-diagnostico', 'device-mobile', t('configuracoes.bleDiag'), t('configuracoes.bleDiagSub')],
    ['camera-diagnostico', 'ruler-2', t('configuracoes.cameraDiag'), t('configuracoes.cameraDiagSub')],
    ['prancheta-spike', 'clipboard-list', 'Spike da prancheta', 'Tres perguntas sobre desenho e gestos'],
  ] as const;
  return (
    <Grupo title={t('configuracoes.diagnostics')}>
      {linhas.map(([rota, icon, title, sub]) => (
        <Linha key={rota} abre icon={icon} cor="textMuted" title={title} subtitle={sub} onPress={() => abrir(rota)} />
      ))}
    </Grupo>
  );
}
