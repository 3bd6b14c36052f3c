import { setSetting } from '@/data/store';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar, useParametros } from '@/shell/navegar';
import { Cartao, Escolha, Fila, Icon, Pilha, PrimaryButton, SecondaryButton, Text, Visto } from '@/ui';
import { Documento } from './Documento';
import { type Fase, TIPOS_DE_DOCUMENTO } from './fase';
import { useEnvioDoDocumento } from './useEnvioDoDocumento';
import type { CargaDaVerificacao } from './useVerificacao';

export function Formulario({ carga, fase }: { carga: CargaDaVerificacao; fase: Extract<Fase, { fase: 'form' }> }) {
  const { t } = useI18n();
  const { passo } = useParametros('verificacao');
  const envio = useEnvioDoDocumento(carga);
  const tipos = TIPOS_DE_DOCUMENTO.map((value) => ({ value, label: t(`verificacao.${value}`) }));
  return (
    <Pilha gap={18}>
      {passo === '1' && <UltimoPasso />}
      <Text letra="nota">{t('verificacao.lead')}</Text>
      {fase.recusada && <Recusada motivo={fase.motivo} />}
      <Escolha
        legenda
        label={t('verificacao.tipoDocumento')}
        opcoes={tipos}
        value={envio.tipo}
        onChange={envio.setTipo}
      />
      <Documento documento={envio.documento} anexar={envio.anexar} />
      <Visto label={t('verificacao.consentimento')} value={envio.autoriza} onValueChange={envio.setAutoriza} />
      <PrimaryButton
        label={t(envio.aEnviar ? 'verificacao.aEnviar' : 'verificacao.submeter')}
        onPress={() => envio.submeter?.()}
        style={!envio.submeter && { opacity: 0.5 }}
      />
      <Fila style={{ alignItems: 'flex-start' }}>
        <Icon name="lock" size={15} cor="textMuted" />
        <Text letra="detalhe" style={{ flex: 1 }}>
          {t('verificacao.privado')}
        </Text>
      </Fila>
    </Pilha>
  );
}

/** Right after a sign-in the document can wait; this phone then stops asking by itself. */
function UltimoPasso() {
  const { t } = useI18n();
  const { casa } = useNavegar();
  const user = useLogin()?.user;
  const { fazer: adiar } = useAcaoLocal(async () => {
    if (user) await setSetting(`verificacao_adiada_${user.id}`, '1');
    casa();
  });
  return (
    <Cartao cor="accent" tinta gap={10}>
      <Text role="heading" letra="cartao">
        {t('verificacao.passoTitulo')}
      </Text>
      <Text letra="nota">{t('verificacao.passoCorpo')}</Text>
      <SecondaryButton label={t('verificacao.agoraNao')} onPress={adiar} style={{ alignSelf: 'flex-start' }} />
    </Cartao>
  );
}

function Recusada({ motivo }: { motivo: string | null }) {
  const { t } = useI18n();
  const linhas = [t('verificacao.rejeitada'), motivo && t('verificacao.motivoRecusa', { motivo })];
  return (
    <Cartao cor="mau" tinta>
      <Text letra="nota" cor="text">
        {linhas.filter(Boolean).join('\n')}
      </Text>
    </Cartao>
  );
}
