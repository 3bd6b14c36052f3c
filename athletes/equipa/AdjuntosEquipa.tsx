import { useState } from 'react';
import { type Adjunto, apiNomearAdjunto, apiRetirarAdjunto, type PessoalDaEquipa } from '@/data/api';
import type { Carga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useRetirar } from '@/shell/useRetirar';
import { appAlert, BotaoDeIcone, Cartao, Input, Linha, Pilha, PrimaryButton, Text } from '@/ui';
import { Titulo } from './linhas';
import { CODIGO_MAXIMO, CODIGO_MINIMO, limparCodigo } from './papeis';

interface Props {
  teamId: string;
  staff: PessoalDaEquipa;
  carga: Carga<PessoalDaEquipa | null>;
}

/** A team's assistants, and the form that appoints one by the personal code. Changes go straight to the server. */
export function AdjuntosEquipa({ teamId, staff, carga }: Props) {
  const { t } = useI18n();
  const [codigo, setCodigo] = useState('');
  const { fazer, aFazer } = useAcao(
    async ({ token }) => {
      const { adjuntos } = await apiNomearAdjunto(token, teamId, codigo);
      await carga.substituir((antes) => antes && { ...antes, adjuntos });
      setCodigo('');
      appAlert(t('pessoal.nomeado'));
    },
    { titulo: t('pessoal.erro'), semLogin: 'sem sessão' },
  );
  const podeNomear = !aFazer && codigo.length >= CODIGO_MINIMO;
  const nomear = () => podeNomear && fazer();

  return (
    <Pilha>
      <Titulo texto={t('pessoal.adjuntos')} quantos={staff.adjuntos.length} />
      {!staff.adjuntos.length && <Text letra="nota">{t('pessoal.semAdjuntos')}</Text>}
      {staff.adjuntos.map((adjunto) => (
        <LinhaDoAdjunto key={adjunto.id} teamId={teamId} adjunto={adjunto} carga={carga} />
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

function LinhaDoAdjunto({ teamId, adjunto: { id, nome }, carga }: Omit<Props, 'staff'> & { adjunto: Adjunto }) {
  const { t } = useI18n();
  const retirar = async (token: string) => {
    await apiRetirarAdjunto(token, teamId, id);
    await carga.substituir(
      (antes) => antes && { ...antes, adjuntos: antes.adjuntos.filter((adjunto) => adjunto.id !== id) },
    );
  };
  const perguntar = useRetirar(carga, retirar, {
    titulo: t('pessoal.retirarTitulo', { nome: nome ?? '' }),
    texto: t('pessoal.retirarTxt'),
    label: t('pessoal.retirar'),
    falhou: t('pessoal.erro'),
    semLogin: 'sem sessão',
  });
  return (
    <Linha
      title={nome ?? '—'}
      fim={<BotaoDeIcone icon="x" cor="danger" label={t('pessoal.retirar')} onPress={perguntar} />}
    >
      <Text letra="detalhe" cor="bom">
        {t('pessoal.ativo')}
      </Text>
    </Linha>
  );
}
