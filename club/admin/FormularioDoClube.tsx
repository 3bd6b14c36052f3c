import { useState } from 'react';
import { apiAdminAtualizarClube, apiAdminCriarClube, type ClubeAdmin } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { appAlert, Campo, Cartao, Escolha, PrimaryButton } from '@/ui';
import { rotuloDoTipoDeClube, TIPOS_DE_CLUBE } from './tiposDeClube';
import type { Decisao } from './useDecisao';

interface Props {
  /** Null for a new one. */
  clube: ClubeAdmin | null;
  decisao: Decisao;
  fechar: () => void;
}

export function FormularioDoClube({ clube, decisao, fechar }: Props) {
  const { t } = useI18n();
  const [nome, setNome] = useState(clube?.nome ?? '');
  const [tipo, setTipo] = useState(clube?.tipo ?? 'clube');
  const [localidade, setLocalidade] = useState(clube?.localidade ?? '');

  const guardar = () => {
    const escrito = { nome: nome.trim(), tipo, localidade: localidade.trim() || null };
    if (!escrito.nome) return appAlert(t('adminClubes.faltaNomeTitle'), t('adminClubes.faltaNomeBody'));
    void decisao.fazer(async (token) => {
      await (clube ? apiAdminAtualizarClube(token, clube.id, escrito) : apiAdminCriarClube(token, escrito));
      fechar();
    });
  };

  const botao = clube ? 'adminClubes.guardarAlteracoes' : 'adminClubes.criar';
  return (
    <Cartao title={t(clube ? 'adminClubes.editarForm' : 'adminClubes.novoForm')} cor="accent" gap={12}>
      <Campo
        label={t('adminClubes.nome')}
        placeholder={t('adminClubes.nomePlaceholder')}
        value={nome}
        onChangeText={setNome}
      />
      <Escolha
        legenda
        label={t('adminClubes.tipo')}
        opcoes={TIPOS_DE_CLUBE.map((value) => ({ value, label: rotuloDoTipoDeClube(value, t) }))}
        value={tipo}
        onChange={setTipo}
      />
      <Campo
        label={t('adminClubes.localidade')}
        placeholder={t('adminClubes.localidadePlaceholder')}
        value={localidade}
        onChangeText={setLocalidade}
      />
      <PrimaryButton
        label={t(decisao.aFazer ? 'adminClubes.aGuardar' : botao)}
        disabled={decisao.aFazer}
        onPress={guardar}
      />
    </Cartao>
  );
}
