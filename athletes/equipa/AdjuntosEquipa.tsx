import { useState } from 'react';
import { type Adjunto, apiNomearAdjunto, apiRetirarAdjunto, type PessoalDaEquipa } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, BotaoDeIcone, Cartao, confirmar, Input, Linha, Pilha, PrimaryButton, Text } from '@/ui';
import { Titulo } from './linhas';
import { CODIGO_MAXIMO, CODIGO_MINIMO, limparCodigo } from './papeis';

interface Props {
  teamId: string;
  staff: PessoalDaEquipa;
  onMudou: (staff: PessoalDaEquipa) => void;
}

type Pedido = (token: string) => Promise<{ adjuntos: Adjunto[] }>;

/** A team's assistants, and the form that appoints one by the personal code. Changes go straight to the server. */
export function AdjuntosEquipa({ teamId, staff, onMudou }: Props) {
  const { t } = useI18n();
  const [codigo, setCodigo] = useState('');
  const agir = useAcao(
    async ({ token }, pedir: Pedido, depois?: () => void) => {
      onMudou({ ...staff, adjuntos: (await pedir(token)).adjuntos });
      depois?.();
    },
    { titulo: t('pessoal.erro'), semSessao: 'sem sessão' },
  );
  const podeNomear = !agir.aFazer && codigo.length >= CODIGO_MINIMO;

  const nomeado = () => {
    setCodigo('');
    appAlert(t('pessoal.nomeado'));
  };
  const nomear = () => podeNomear && agir.fazer((token) => apiNomearAdjunto(token, teamId, codigo), nomeado);
  const retirar = ({ id, nome }: Adjunto) =>
    confirmar(t('pessoal.retirarTitulo', { nome: nome ?? '' }), t('pessoal.retirarTxt'), {
      label: t('pessoal.retirar'),
      onPress: () => agir.fazer((token) => apiRetirarAdjunto(token, teamId, id)),
    });

  return (
    <Pilha>
      <Titulo texto={t('pessoal.adjuntos')} quantos={staff.adjuntos.length} />
      {!staff.adjuntos.length && <Text letra="nota">{t('pessoal.semAdjuntos')}</Text>}
      {staff.adjuntos.map((adjunto) => (
        <Linha
          key={adjunto.id}
          title={adjunto.nome ?? '—'}
          fim={<BotaoDeIcone icon="x" cor="danger" label={t('pessoal.retirar')} onPress={() => retirar(adjunto)} />}
        >
          <Text letra="detalhe" cor="bom">
            {t('pessoal.ativo')}
          </Text>
        </Linha>
      ))}
      <Cartao title={t('pessoal.nomearTitulo')} gap={10}>
        <Text letra="nota">{t('pessoal.nomearTxt')}</Text>
        <Input
          placeholder={t('pessoal.phCodigo')}
          autoCapitalize="characters"
          autoCorrect={false}
          maxLength={CODIGO_MAXIMO}
          value={codigo}
          onChangeText={(texto) => setCodigo(limparCodigo(texto))}
          onSubmitEditing={nomear}
        />
        <PrimaryButton label={t('pessoal.nomear')} onPress={nomear} style={!podeNomear && { opacity: 0.45 }} />
      </Cartao>
    </Pilha>
  );
}
